// What stands in an edit box: the letters on their lines, and what only their owner sees, selection and caret.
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
    void write(const std::u32string& text, const TextStyle& style, float width);  // 0: on one line, however long

    size_t lineOf(size_t letter) const;
    // Where the caret can stand on a line; behind its last letter is the next line's start.
    std::pair<size_t, size_t> span(size_t line) const;
    Rect caret(size_t letter) const;
    size_t letterAt(Vec2 at) const;

    void update(float seconds) override;
    void draw(Canvas& canvas) override;

 private:
    struct Line {
        size_t from = 0, to = 0;
        std::vector<Place> letters;  // without the one that breaks the line
    };
    float advance(char32_t letter) const;
    void cut(const std::u32string& text, float width);
    float put(size_t line, const std::u32string& text);  // gives back its width
    void colour(Canvas& canvas, size_t from, size_t to, float high, Color color) const;

    EditBox& box;
    bool active = false;
    std::vector<Line> lines;
    TextStyle look;
    float height = 1;  // of a line
};

}  // namespace engine
