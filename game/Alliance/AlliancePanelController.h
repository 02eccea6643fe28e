// The window of the player's own alliance: a title bar and a stack of pages, of which only the topmost is visible. The back
// button closes that page, and with the last one the window.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"

class AlliancePanelController : public CommonTopPanel {
 public:
    AlliancePanelController();

    // Opens a page on top of the others. An empty title keeps the current one.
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
