/*
 * Breaks a text into lines that fit the label, and turns them into glyph quads for the canvas.
 * Changes of text, style or limits go through arrangeText(), which tries sizes with fit(), sets
 * the node's size and zeroes `glyphScale`. That zero makes the next visible draw() call
 * makeGlyphs(), which reads the lines and `size_` left by the last fit(). Lengths are in points up
 * to there, and in pixels within the quads.
 */
#include "engine/Label.h"

#include <algorithm>
#include <cmath>

#include "engine/Lines.h"
#include "engine/Stage.h"

namespace engine {

namespace {
constexpr float lineSpacing = .92f;  // of the font's own height
}

void Label::setText(std::string text) {
    given = true;
    if (text == words) return;
    words = std::move(text);
    arrangeText();
}

void Label::setStyle(const TextStyle& style) {
    if (style == style_) return;
    style_ = style;
    arrangeText();
}

void Label::setMaxSize(Size size, bool wrap) {
    maxSize = size;
    wraps = wrap;
    arrangeText();
}

void Label::setAlign(Align how) {
    align = how;
    // Alignment changes neither the lines nor the size, so only the glyphs are placed anew.
    glyphScale = 0;
    redraw();
}

void Label::setSize(Size size) {
    // A size from outside becomes the new limit, but the height only if there was a height limit
    // before; otherwise the text still decides it. While arrangeText() sets the node's size,
    // `busy` sends calls straight to the node instead of arranging again.
    if (!busy && size != this->size()) {
        maxSize.w = size.w;
        if (maxSize.h > 0) maxSize.h = size.h;
        arrangeText();
    } else {
        Node::setSize(size);
    }
}

// --- measuring and breaking

float Label::widthOf(const std::u32string& line) const {
    float width = 0;
    for (char32_t c : line) width += Font::advance(c, style_.bold);
    return width * size_;
}

float Label::lineHeight() const { return Font::lineHeight(style_.bold) * lineSpacing * size_; }

// The share of a line's spare width that goes to its left: a line of 60 in a width of 100 starts
// at 20 if it is in the middle.
float Label::shareBefore(Align align) {
    if (align == Align::left) return 0;
    return align == Align::middle ? .5f : 1;
}

Rect Label::textBounds() const {
    float wide = 0, high = lines.size() * lineHeight();
    for (auto& line : lines) wide = std::max(wide, widthOf(line));
    return {(size().w - wide) * shareBefore(align), (size().h - high) / 2, wide, high};
}

float Label::measure(std::string_view text, const TextStyle& style) { return measure(text, style, 0).w; }

Size Label::measure(std::string_view text, const TextStyle& style, float width) {
    Label label;
    label.style_ = style;
    label.maxSize.w = width;
    // The result is ignored: this measures at the style's full size, without the shrinking that
    // arrangeText() may do.
    label.fit(decode(text), style.size, true);
    Size size{0, label.lines.size() * label.lineHeight()};
    for (auto& line : label.lines) size.w = std::max(size.w, label.widthOf(line));
    return size;
}

// Breaks the text into lines at the given size. Returns false if it does not fit, or only with divided words although `divide` is
// false.
bool Label::fit(const std::u32string& text, float size, bool divide) {
    // Comes first because lineHeight() and widthOf() use it. The size and the lines stay set even
    // when the attempt fails.
    size_ = size;
    auto advance = [this](char32_t letter) { return Font::advance(letter, style_.bold); };
    // Advances are fractions of the font's size, so the limit is too: 200 points at size 20 become
    // 10.025. The half point tolerates rounding, and 0 means no limit.
    Lines broken = breakLines(text, wraps && maxSize.w > 0 ? (maxSize.w + .5f) / size : 0, advance);
    lines = std::move(broken.lines);
    if (broken.divided && !divide) return false;
    // A single line may be up to a quarter higher than the limit: 25 points still pass for a limit
    // of 20.
    if (maxSize.h > 0 && lines.size() * lineHeight() > maxSize.h + .5f && (lines.size() > 1 || lineHeight() * .8f > maxSize.h))
        return false;
    return maxSize.w <= 0 || wraps ||
           std::all_of(lines.begin(), lines.end(), [&](auto& line) { return widthOf(line) <= maxSize.w + .5f; });
}

// Cuts off what does not fit, and ends each shortened line with dots.
void Label::shorten() {
    // Keeps at least one line, however low the label is: a limit of 45 with lines of 20 keeps 2.
    size_t most = maxSize.h > 0 ? std::max(1, int((maxSize.h + .5f) / lineHeight())) : lines.size();
    bool cut = lines.size() > most;
    if (cut) lines.resize(most);
    for (auto& line : lines) {
        // The last line kept gets dots even if it is narrow enough, since text after it is gone.
        bool ends = cut && &line == &lines.back();
        if (!ends && (maxSize.w <= 0 || widthOf(line) <= maxSize.w + .5f)) continue;
        // Chinese text has its dots at half the height of the line.
        std::u32string dots = std::any_of(line.begin(), line.end(), [](char32_t c) { return c >= 0x2e80; }) ? U"…" : U"...";
        while (!line.empty() && (line.back() == ' ' || (maxSize.w > 0 && widthOf(line + dots) > maxSize.w + .5f)))
            line.pop_back();
        line += dots;
    }
}

void Label::arrangeText() {
    std::u32string text = decode(words);
    // An excerpt is never shrunk, only cut.
    float least = style_.excerpt ? style_.size : style_.size * style_.smallest;
    tooLarge = false;
    if (!fit(text, style_.size, false)) {
        // Shrinks the text a little before it breaks words, and breaks words before it shrinks the text further.
        bool fits = false;
        // For size 20 and `smallest` .5 this tries 19, 18.05 and about 17.15; the next loop starts
        // again at 20, with divided words allowed, and goes down towards 10.
        for (float size = style_.size * .95f; !fits && size >= std::max(least, style_.size * .85f); size *= .95f)
            fits = fit(text, size, false);
        for (float size = style_.size; !fits && size >= least; size *= .95f) fits = fit(text, size, true);
        // The steps of 5% can miss the smallest size, so it is tried by itself. shorten() then
        // works on the lines of this attempt.
        if (!fits && !fit(text, least, true)) {
            tooLarge = !style_.excerpt;
            shorten();
        }
    }
    glyphScale = 0;
    redraw();
    float widest = maxSize.w;
    if (maxSize.w <= 0)
        for (auto& line : lines) widest = std::max(widest, widthOf(line));
    busy = true;
    Node::setSize({widest, maxSize.h > 0 ? maxSize.h : lines.size() * lineHeight()});
    busy = false;
}

// --- drawing

// Places the glyphs for `scale` pixels a point. All shadows are drawn first, then all outlines, then the letters.
void Label::makeGlyphs(float scale) {
    glyphs.clear();
    glyphScale = scale;
    generation = Font::generation();
    int pixels = std::max(1, int(std::lround(size_ * scale)));
    int outline = style_.outline > 0 ? std::max(1, int(std::lround(style_.outline * scale))) : 0;
    int shadow = style_.shadow > 0 ? std::max(1, int(std::lround(style_.shadow * scale))) : 0;
    float share = shareBefore(align), height = lineHeight() * scale;
    float top = (size().h * scale - height * lines.size()) / 2;
    auto pass = [&](int border, int blur, float down, Color color) {
        size_t first = glyphs.size();
        // In here y runs down from the label's top.
        float y = std::round(top) + down;
        for (auto& line : lines) {
            float x = std::round((size().w - widthOf(line)) * share * scale);
            for (char32_t letter : line) {
                const Glyph& glyph = Font::glyph(letter, pixels, style_.bold, border, blur);
                Color paint = glyph.colored ? Color{255, 255, 255, color.a} : color;
                // Blanks have no page and need no quad, but they still move x on.
                if (glyph.page)
                    glyphs.push_back({glyph.page,
                                      glyph.source,
                                      {std::round(x) + glyph.left, y + glyph.top, glyph.source.w, glyph.source.h},
                                      paint});
                // Uses the exact size, not the rounded `pixels`, so that the line ends where
                // widthOf() says.
                x += Font::advance(letter, style_.bold) * size_ * scale;
            }
            y = std::round(y + height);
        }
        auto page = [](const GlyphQuad& a, const GlyphQuad& b) { return a.texture < b.texture; };
        // Brings quads of the same texture together, but only within this pass, because a shadow
        // must stay behind the letters.
        if (!std::is_sorted(glyphs.begin() + first, glyphs.end(), page))
            std::stable_sort(glyphs.begin() + first, glyphs.end(), page);
    };
    if (shadow) pass(outline, shadow, float(shadow), style_.shadowColor);
    if (outline) pass(outline, 0, 0, style_.outlineColor);
    pass(0, 0, 0, style_.color);
    // Starts from a real quad, as an empty Rect would pull the origin into the bounds.
    glyphBounds = glyphs.empty() ? Rect{} : glyphs[0].target;
    for (const GlyphQuad& each : glyphs) glyphBounds = glyphBounds.united(each.target);
}

void Label::draw(Canvas& canvas) {
    if (words.empty() || canvas.outside(bounds())) return;
    const Affine& m = canvas.matrix();
    // The length of the transformed x axis, which a rotation does not change.
    float scale = std::hypot(m.a, m.b);
    // Stretches the letters while the label is being scaled, though not far, and makes new ones once the scale is steady. The
    // scale of a still label changes only with the window.
    bool resting = std::exchange(seenScale, scale) == scale || canvas.still();
    // Cleared caches drop the textures that the quads point to, so another generation needs new
    // glyphs at any scale. A growing label gets new ones beyond 10%, at no less than the stage's
    // own scale, which saves many steps in between.
    if (!glyphScale || generation != Font::generation() || (resting && scale != glyphScale)) makeGlyphs(scale);
    else if (scale > glyphScale * 1.1f) makeGlyphs(std::max(scale, Stage::get().pixelsPerPoint()));
    // The quads start at the label's top left corner, which is at the full height since a node's y
    // runs up.
    canvas.drawGlyphs(glyphs, glyphBounds, {0, size().h}, glyphScale);
}

}  // namespace engine
