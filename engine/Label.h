// A text: one line or several, broken where the language allows it.
//
// A text that is too large for its room is made smaller, then divided within words, and at last ends in "…". Letters stand on
// whole pixels and are as sharp on a zoomed map as in a dialog.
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
    float smallest = .7f;  // how far the text may shrink to fit, as a share of `size`
    float shadow = 0;      // how far a soft shadow falls, in points
    Color shadowColor{0, 0, 0, 160};
    bool excerpt = false;  // shows only the beginning of a text, as much as there is room for; that is no overflow
    bool operator==(const TextStyle&) const = default;
};

class Label : public Node {
 public:
    Label() = default;
    explicit Label(std::string text, const TextStyle& style = {}) : style_(style) { setText(std::move(text)); }

    const std::string& text() const { return words; }
    void setText(std::string text);
    const TextStyle& style() const { return style_; }
    void setStyle(const TextStyle& style);

    // Room for the text; 0 is no limit. With a width the text wraps if `wrap`, else it shrinks.
    void setMaxSize(Size maxSize, bool wrap = true);
    enum class Align { left, middle, right };
    void setAlign(Align align);
    static float shareBefore(Align align);       // of the room that a line leaves free
    bool overflows() const { return tooLarge; }  // left its room even at the smallest size
    float textSize() const { return size_; }     // points, after shrinking
    Rect textBounds() const;                     // what the lines take up of the node's box

    void setSize(Size size) override;  // a layout that stretches the label gives it that room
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
    bool wraps = true, tooLarge = false, busy = false;
    Align align = Align::left;

    std::vector<std::u32string> lines;
    float size_ = 0;  // of the letters, after shrinking

    // What was last drawn, for `glyphScale` pixels a point.
    std::vector<GlyphQuad> glyphs;
    Rect glyphBounds;
    float glyphScale = 0, seenScale = 0;
    int generation = -1;
};

}  // namespace engine
