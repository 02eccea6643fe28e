// The dialog for a new or an existing bookmark: its name, and whether the place is a friend's or an enemy's.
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
