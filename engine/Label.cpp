#include "engine/Label.h"

#include <cmath>

#include "engine/Canvas.h"
#include "engine/Stage.h"

namespace engine {

namespace {

bool wide(char32_t c) { return (c >= 0x2e80 && c < 0xa4d0) || (c >= 0xac00 && c < 0xd7b0) || (c >= 0xf900 && c < 0xfb00) || (c >= 0xff00 && c < 0xff61); }
bool closes(char32_t c) { return std::u32string_view(U",.!?:;)]}%，。！？：；）】》、”’…·％").find(c) != std::u32string_view::npos; }
bool opens(char32_t c) { return std::u32string_view(U"([{（【《“‘").find(c) != std::u32string_view::npos; }

// Whether a line may end between two letters.
bool mayBreak(char32_t before, char32_t after) {
    if (before == ' ') return after != ' ';
    if (before == '-' || before == 0xad) return true;
    if (closes(after) || opens(before) || after == ' ') return false;
    return wide(before) || wide(after);
}

}  // namespace

void Label::setText(std::string text) {
    if (text == words) return;
    words = std::move(text);
    arrangeText();
}

void Label::setStyle(const TextStyle& style) {
    style_ = style;
    arrangeText();
}

void Label::setRoom(Size size, bool wrap) {
    room = size;
    wraps = wrap;
    arrangeText();
}

void Label::setAlign(Align how) {
    align = how;
    arrangeText();
}

void Label::setSize(Size size) {
    if (!busy && size != this->size()) {
        room.w = size.w;
        if (room.h > 0) room.h = size.h;
        arrangeText();
    } else {
        Node::setSize(size);
    }
}

float Label::measure(std::string_view text, const TextStyle& style) {
    float scale = Stage::get().pixels(), width = 0;
    for (char32_t c : decode(text)) width += Font::glyph(c, int(std::lround(style.size * scale)), style.bold).advance;
    return width / scale;
}

// Lays the letters out at one size; false when they do not fit.
bool Label::layOut(int size, float scale) {
    letters.clear();
    pixels = size;
    static const Glyph none;
    float limit = room.w > 0 ? room.w * scale : 0, height = lineHeight = Font::lineHeight(size, style_.bold) * .92f;
    std::u32string text = decode(words);
    std::vector<std::pair<size_t, float>> lines;    // end in `letters`, width
    float x = 0, y = 0, widest = 0;
    size_t lineStart = 0, lastBreak = 0;
    bool fits = true;
    auto endLine = [&](size_t end) {
        float width = 0;
        for (size_t i = end; i-- > lineStart;)
            if (letters[i].letter != ' ' && letters[i].letter != '\n') {
                width = letters[i].x + letters[i].glyph->advance;
                break;
            }
        lines.push_back({end, width});
        widest = std::max(widest, width);
        lineStart = end;
        y += height;
    };
    for (size_t i = 0; i < text.size(); ++i) {
        char32_t c = text[i];
        if (c == '\n') {
            letters.push_back({&none, c, x, y});
            endLine(letters.size());
            x = 0;
            lastBreak = letters.size();
            continue;
        }
        if (i && lineStart < letters.size() && mayBreak(text[i - 1], c)) lastBreak = letters.size();
        const Glyph& glyph = Font::glyph(c, size, style_.bold);
        if (limit && wraps && x + glyph.advance > limit + .5f && c != ' ' && letters.size() > lineStart) {
            size_t end = lastBreak > lineStart ? lastBreak : letters.size();
            if (lastBreak <= lineStart) fits = false;    // a single word is longer than the line
            endLine(end);
            float shift = end < letters.size() ? letters[end].x : x;
            for (size_t k = end; k < letters.size(); ++k) letters[k].x -= shift, letters[k].y = y;
            x -= shift;
        }
        letters.push_back({&glyph, c, x, y});
        x += glyph.advance;
    }
    endLine(letters.size());
    if (limit && widest > limit + .5f) fits = false;
    if (room.h > 0 && y > room.h * scale + .5f) fits = false;

    float box = limit ? limit : widest, share = align == Align::left ? 0 : align == Align::middle ? .5f : 1;
    size_t i = 0;
    for (auto& [end, width] : lines)
        for (float shift = std::round((box - width) * share); i < end; ++i) letters[i].x += shift;
    float tall = room.h > 0 ? room.h * scale : y;
    if (float shift = std::round((tall - y) / 2); shift != 0)
        for (Placed& letter : letters) letter.y += shift;
    busy = true;
    Node::setSize({(limit ? limit : widest) / scale, tall / scale});
    busy = false;
    return fits;
}

void Label::arrangeText() {
    float scale = drawnScale = Stage::get().pixels();
    generation = Font::generation();
    int size = std::max(1, int(std::lround(style_.size * scale))), least = std::max(1, int(std::lround(size * style_.smallest)));
    tooLarge = false;
    while (!layOut(size, scale)) {
        if (size <= least) {
            tooLarge = true;
            break;
        }
        size = std::max(least, size - std::max(1, size / 16));
    }
}

Rect Label::caret(size_t letter) const {
    float k = drawnScale > 0 ? 1 / drawnScale : 1, x = 0, y = 0;
    if (letter < letters.size()) {
        x = letters[letter].x, y = letters[letter].y;
    } else if (!letters.empty() && letters.back().letter != '\n') {
        x = letters.back().x + letters.back().glyph->advance, y = letters.back().y;
    } else {
        x = (align == Align::left ? 0 : align == Align::middle ? .5f : 1) * size().w / k;
        y = letters.empty() ? 0 : letters.back().y + lineHeight;
    }
    return {x * k, size().h - (y + lineHeight) * k, 0, lineHeight * k};
}

size_t Label::letterAt(Vec2 local) const {
    size_t best = 0;
    float least = 1e9f;
    for (size_t i = 0; i <= letters.size(); ++i) {
        Rect at = caret(i);
        bool otherLine = local.y < at.y || local.y >= at.y + at.h;
        float away = std::abs(local.x - at.x) + (otherLine ? 1e4f + std::abs(local.y - at.middle().y) * 10 : 0);
        if (away < least) least = away, best = i;
    }
    return best;
}

void Label::draw(Canvas& canvas) {
    if (words.empty()) return;
    if (drawnScale != Stage::get().pixels() || generation != Font::generation()) arrangeText();
    float k = 1 / drawnScale, top = size().h;
    int outline = int(std::lround(style_.outline * drawnScale));
    // Letters stand on whole pixels, or they blur.
    Vec2 corner = canvas.matrix() * Vec2{0, top};
    Vec2 snap{(std::round(corner.x) - corner.x) * k, -(std::round(corner.y) - corner.y) * k};
    if (canvas.matrix().b != 0 || std::abs(canvas.matrix().a - drawnScale) > 1e-3f) snap = {};
    auto paint = [&](int border, Color color) {
        for (const Placed& letter : letters) {
            if (!letter.glyph->page) continue;
            const Glyph& glyph = border ? Font::glyph(letter.letter, pixels, style_.bold, border) : *letter.glyph;
            Rect target{(letter.x + glyph.left) * k + snap.x, top - (letter.y + glyph.top + glyph.source.h) * k + snap.y, glyph.source.w * k, glyph.source.h * k};
            canvas.quad(*glyph.page, glyph.source, target, color);
        }
    };
    if (outline) paint(outline, style_.outlineColor);
    paint(0, style_.color);
}

}  // namespace engine
