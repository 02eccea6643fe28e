// The window of the player's own alliance: a title bar over a stack of pages, of which the topmost is seen. The way back leads
// down the stack, and from the main screen out of the window. A page is a plain `Screen` that loads its layout.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"

class AlliancePanelController : public CommonTopPanel {
 public:
    AlliancePanelController();

    // An empty title keeps the one that stands there.
    template <class Page, class... Args>
    Page* addContent(std::string title, Args&&... args) {
        Page* page = Screen::open<Page>(node("content"), 0, std::forward<Args>(args)...);
        stack(*page, std::move(title));
        return page;
    }
    void onBackBtnClicked();

 private:
    struct Level {
        Screen* page;
        std::string title;
    };
    void setup() override {}
    void closed() override;
    void goBack() override { onBackBtnClicked(); }
    void stack(Screen& page, std::string title);
    void showTop();

    std::vector<Level> levels;
};
