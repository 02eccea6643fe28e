/*
 * Breaks the text of an edit box into lines, makes a label for each, and converts between letter
 * indexes and points for the caret, the selection and touches. `write` comes first, since the rest
 * reads the lines, style and line height it stores. The caret and the composed text stay in the
 * box and are read anew on each call.
 */
#include "engine/EditBoxWriting.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

#include "engine/Canvas.h"
#include "engine/Stage.h"

namespace engine {

void EditBox::Writing::write(const std::u32string& text, const TextStyle& style, float width) {
    look = style;
    height = Label("A", style).size().h;
    cut(text, width);
    removeChildren();
    float widest = 0;
    for (size_t line = 0; line < lines.size(); ++line) widest = std::max(widest, put(line, text));
    setSize({widest, lines.size() * height});
}

float EditBox::Writing::advance(char32_t letter) const {
    return isBlank(letter) ? 0 : Font::advance(letter, look.bold) * look.size;
}

// Breaks the text into lines, after a blank or before a character such as a Chinese one. Divides only words longer than a line.
void EditBox::Writing::cut(const std::u32string& text, float width) {
    // Even empty text gets one line, so the caret has a place and `lineOf` can subtract one.
    lines.assign(1, {});
    float x = 0;
    size_t mayEnd = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        char32_t c = text[i];
        size_t from = lines.back().from;
        if (i > from && (text[i - 1] == ' ' || c >= 0x2e80)) mayEnd = i;
        // A space may stick out past the width. With width 50 and every character 10 wide, "ab
        // cdef" overflows at `e`: the line ends at 3, behind the space, and `x` restarts at 20 for
        // the moved `c` and `d`. A `mayEnd` from an earlier line fails the test against `from`, so
        // a long word is divided at `i`.
        if (width > 0 && x + advance(c) > width && c != ' ' && i > from) {
            size_t next = mayEnd > from ? mayEnd : i;
            lines.back().to = next;
            lines.push_back({next, next, {}});
            x = 0;
            for (size_t moved = next; moved < i; ++moved) x += advance(text[moved]);
        }
        x += advance(c);
        lines.back().to = i + 1;
        if (c == '\n') {
            lines.push_back({i + 1, i + 1, {}});
            x = 0;
        }
    }
}

float EditBox::Writing::put(size_t number, const std::u32string& text) {
    Line& line = lines[number];
    std::u32string letters = text.substr(line.from, line.to - line.from);
    if (letters.ends_with(U'\n')) letters.pop_back();
    line.letters = placeLetters(letters, [this](char32_t letter) { return advance(letter); });

    // Blanks at the end are not drawn. In Arabic they are on the left, and the label begins behind them.
    size_t drawn = letters.find_last_not_of(U' ') + 1;
    // For blanks only, `npos` + 1 gives 0, and the label starts at 0. The width counts blanks at
    // the end too.
    float left = drawn ? INFINITY : 0, widest = 0;
    for (size_t letter = 0; letter < letters.size(); ++letter) {
        const Place& place = line.letters[letter];
        widest = std::max({widest, place.from, place.to});
        if (letter < drawn) left = std::min({left, place.from, place.to});
    }
    auto* label = make<Label>(encode(letters), look);
    label->setAnchor({0, 1});
    label->setPosition({left, (lines.size() - number) * height});
    return widest;
}

size_t EditBox::Writing::lineOf(size_t letter) const {
    size_t line = lines.size() - 1;
    while (line > 0 && lines[line].from > letter) --line;
    return line;
}

std::pair<size_t, size_t> EditBox::Writing::span(size_t line) const {
    auto& [from, to, letters] = lines[line];
    // If "ab cdef" is cut at 3, the first line has places 0 to 2, since `caret` shows place 3 on
    // the second line.
    return {from, to > from && line + 1 < lines.size() ? to - 1 : to};
}

Rect EditBox::Writing::caret(size_t letter) const {
    size_t line = lineOf(letter), before = std::min(letter - lines[line].from, lines[line].letters.size());
    const auto& letters = lines[line].letters;
    float x = 0;
    // The far edge of the letter before, which is its left edge in right-to-left text.
    if (before) x = letters[before - 1].to;
    else if (!letters.empty()) x = letters[0].from;
    return {x, (lines.size() - line - 1) * height, 0, height};
}

size_t EditBox::Writing::letterAt(Vec2 at) const {
    auto [from, to] = span(size_t(std::clamp(int((size().h - at.y) / height), 0, int(lines.size()) - 1)));
    size_t best = from;
    // Tries each place, because x need not grow with the index where writing directions mix.
    for (size_t i = from; i <= to; ++i)
        if (std::abs(caret(i).x - at.x) < std::abs(caret(best).x - at.x)) best = i;
    return best;
}

void EditBox::Writing::update(float) {
    // The old state counts too, so one more redraw removes the caret when editing ends.
    if (std::exchange(active, box.isActive()) || active) redraw();  // the caret blinks
    if (!active || !SDL_WasInit(SDL_INIT_VIDEO)) return;
    // Tells the input method where to show its suggestions.
    static SDL_Rect told{};
    SDL_Rect now = Stage::get().inWindow(toWorld().boundsOf(caret(box.caret + box.composed.size())));
    if (!SDL_RectEquals(&told, &now)) SDL_SetTextInputRect(&(told = now));
}

void EditBox::Writing::draw(Canvas& canvas) {
    if (!box.isActive()) return;
    colour(canvas, std::min(box.caret, box.mark), std::max(box.caret, box.mark), height, {72, 140, 220, 110});
    size_t end = box.caret + box.composed.size();
    colour(canvas, box.caret, end, 2, look.color);
    Rect at = caret(end);
    if (std::fmod(Stage::get().now() - box.touchedAt, 1) < .6) canvas.fill({at.x, at.y, 3, at.h}, look.color);
}

void EditBox::Writing::colour(Canvas& canvas, size_t from, size_t to, float high, Color color) const {
    for (size_t line = 0; line < lines.size(); ++line)
        for (size_t i = std::max(from, lines[line].from); i < std::min(to, lines[line].to); ++i) {
            size_t letter = i - lines[line].from;
            // A line break has no entry in `letters`; when selected, it shows as a strip 6 wide at
            // the line's end.
            Place place = letter < lines[line].letters.size() ? lines[line].letters[letter] : Place{caret(i).x, caret(i).x + 6};
            canvas.fill({std::min(place.from, place.to), caret(i).y, std::abs(place.to - place.from), high}, color);
        }
}

}  // namespace engine
