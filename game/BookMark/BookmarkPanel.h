// The player's bookmarks in three lists: all, friends and enemies. A row leads to its place, and can be edited or deleted.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

struct Bookmark;

class BookmarkPanel : public CommonTopPanel {
 public:
    BookmarkPanel();

 private:
    void setup() override;
    void refresh() override;
    void fetch();
    void fillRow(engine::Node& cell, const Bookmark& mark);
};
