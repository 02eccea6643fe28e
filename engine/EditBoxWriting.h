// The contents of an edit box: the lines of text, the selection and the caret.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/EditBox.h"
#include "engine/Lines.h"

namespace engine {

class EditBox::Writing final : public Node {
 public:
    explicit Writing(EditBox& box) : box(box) { setUpdating(true); }
    void write(const std::u32string& text, const TextStyle& style, float width);  // width 0: does not wrap

    size_t lineOf(size_t letter) const;
    // Returns the caret's first and last place on a line. The place behind a wrapped line is the start of the next one.
    std::pair<size_t, size_t> span(size_t line) const;
    Rect caret(size_t letter) const;
    size_t letterAt(Vec2 at) const;

    void update(float seconds) override;
    void draw(Canvas& canvas) override;

 private:
    struct Line {
        size_t from = 0, to = 0;
        std::vector<Place> letters;  // places of the letters, without the line break
    };
    float advance(char32_t letter) const;
    void cut(const std::u32string& text, float width);
    float put(size_t line, const std::u32string& text);  // creates a line's label; returns the line's width
    void colour(Canvas& canvas, size_t from, size_t to, float high, Color color) const;

    EditBox& box;
    bool active = false;
    std::vector<Line> lines;
    TextStyle look;
    float height = 1;  // of a line
};

}  // namespace engine
