/*
 * Appends blocks to one column, each loaded from a layout with the column's current width.
 */
#include "game/Common/Article.h"

#include "engine/Layout.h"

Article::Article(engine::Node& sheet) : column(sheet.get("page").inside()) {}

void Article::add(Kind kind, std::string text) {
    // Indexed by Kind, so the order must stay that of the enum.
    constexpr const char* layouts[] = {"articleTitle.lyt", "articleSubtitle.lyt", "articleParagraph.lyt"};
    auto block = engine::Layout::load(layouts[kind], {width(), 0});
    block->get<engine::Label>("textLabel").setText(std::move(text));
    column.add(block);
}

engine::Sprite& Article::addPicture() {
    return column.add(engine::Layout::load("articlePicture.lyt", {width(), 0}))->get<engine::Sprite>("picture");
}
