// A text: one line or several, broken where the language allows it.
//
// A text that does not fit shrinks, may be broken within words, and is at last cut off with dots. While nothing moves, letters
// are aligned to whole pixels, and are as sharp on a zoomed map as in a dialog.
#pragma once

#include <string>
#include <vector>

#include "engine/Canvas.h"
#include "engine/Font.h"
#include "engine/Node.h"

namespace engine {

struct TextStyle {
    float size = 28;
    bool bold = false;
    Color color;
    float outline = 0;  // points
    Color outlineColor{0, 0, 0, 200};
    float smallest = .7f;  // least size after shrinking, as a fraction of `size`
    float shadow = 0;      // distance and softness of the shadow, in points; 0: none
    Color shadowColor{0, 0, 0, 160};
    bool excerpt = false;  // shows as much of the text as fits, at full size, and does not count as overflowing
    bool operator==(const TextStyle&) const = default;
};

class Label : public Node {
 public:
    Label() = default;
    explicit Label(std::string text, const TextStyle& style = {}) : style_(style) { setText(std::move(text)); }

    const std::string& text() const { return words; }
    void setText(std::string text);
    bool hasBeenSet() const { return given; }  // true after the first text, even an empty one
    const TextStyle& style() const { return style_; }
    void setStyle(const TextStyle& style);

    // Space for the text; 0: no limit. At this width, the text wraps if `wrap` is set; otherwise it shrinks.
    void setMaxSize(Size maxSize, bool wrap = true);
    enum class Align { left, middle, right };
    void setAlign(Align align);
    static float shareBefore(Align align);       // fraction of a line's free space that is left of the text
    bool overflows() const { return tooLarge; }  // does not fit even at the smallest size, and is cut off
    float textSize() const { return size_; }     // points, after shrinking
    Rect textBounds() const;                     // the part of the node's box that the lines cover

    void setSize(Size size) override;  // also limits the text to this width, as when a layout stretches the label
    void draw(Canvas& canvas) override;
    static float measure(std::string_view text, const TextStyle& style);
    static Size measure(std::string_view text, const TextStyle& style, float width);  // broken into lines of that width

 private:
    void arrangeText();
    bool fit(const std::u32string& text, float size, bool divide);
    void shorten();
    float widthOf(const std::u32string& line) const;
    float lineHeight() const;
    void makeGlyphs(float scale);

    std::string words;
    TextStyle style_;
    Size maxSize;
    bool wraps = true, tooLarge = false, busy = false, given = false;
    Align align = Align::left;

    std::vector<std::u32string> lines;
    float size_ = 0;

    // The glyphs of the last drawing, for `glyphScale` pixels a point.
    std::vector<GlyphQuad> glyphs;
    Rect glyphBounds;
    float glyphScale = 0, seenScale = 0;
    int generation = -1;
};

}  // namespace engine
