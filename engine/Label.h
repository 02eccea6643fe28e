// A text: one line or several, broken where the language allows it, and made smaller before it would leave its box.
#pragma once

#include <string>
#include <vector>

#include "engine/Font.h"
#include "engine/Node.h"

namespace engine {

struct TextStyle {
    float size = 28;
    bool bold = false;
    Color color;
    float outline = 0;                 // points
    Color outlineColor{0, 0, 0, 200};
    float smallest = .7f;              // how far the text may shrink to fit, as a share of `size`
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
    void setRoom(Size room, bool wrap = true);
    enum class Align { left, middle, right };
    void setAlign(Align align);
    bool overflows() const { return tooLarge; }     // left its room even at the smallest size

    // Where a letter begins, as a box without width; behind the last one, where the next would. And the letter nearest to a point.
    Rect caret(size_t letter) const;
    size_t letterAt(Vec2 local) const;

    void setSize(Size size) override;               // a layout that stretches the label gives it that room
    void draw(Canvas& canvas) override;
    static float measure(std::string_view text, const TextStyle& style);

   private:
    struct Placed {
        const Glyph* glyph;
        char32_t letter;
        float x, y;                                 // of the pen and the line's top, in pixels from the upper left
    };
    void arrangeText();
    bool layOut(int pixels, float scale);

    std::string words;
    TextStyle style_;
    Size room;
    bool wraps = true, tooLarge = false, busy = false;
    Align align = Align::left;
    std::vector<Placed> letters;
    int pixels = 0, generation = 0;
    float drawnScale = 0, lineHeight = 0;
};

}  // namespace engine
