// Something to read on a sheet of paper, article.lyt: headings, paragraphs and pictures, one below the other.
#pragma once

#include <string>

#include "engine/Sprite.h"

class Article {
 public:
    explicit Article(engine::Node& sheet);

    enum Kind { title, subtitle, paragraph };
    void add(Kind kind, std::string text);
    engine::Sprite& addPicture();  // in the middle; it takes the room of the picture that it is given, also later
    float width() const { return column.size().w; }

 private:
    engine::Node& column;
};
