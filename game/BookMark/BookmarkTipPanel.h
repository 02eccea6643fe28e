// Names a place and says whether it is a friend's or an enemy's, for a new bookmark or for one that is there.
#pragma once

#include "game/BookMark/BookMarkHelper.h"
#include "game/Core/Frame/Dialog.h"

class BookmarkTipPanel : public Dialog {
 public:
    enum Mode { ADD_TYPE = 1, EDIT_TYPE };
    BookmarkTipPanel(Bookmark mark, Mode mode) : Dialog("BookmarkTipPanel"), mark(std::move(mark)), mode(mode) {}

 private:
    void setup() override;
    void choose(int type);
    void confirm();

    Bookmark mark;
    const Mode mode;
};
