// Fills a sheet of paper, article.lyt, with headings, paragraphs and pictures, one below the other.
#pragma once

#include <string>

#include "engine/Sprite.h"

class Article {
 public:
    explicit Article(engine::Node& sheet);

    enum Kind { title, subtitle, paragraph };
    void add(Kind kind, std::string text);
    engine::Sprite& addPicture();  // centered; its height follows the picture that the caller sets, now or later
    float width() const { return column.size().w; }

 private:
    engine::Node& column;
};
