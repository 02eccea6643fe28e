// The page of small rewards: a row of tabs. Each tab is a screen of its own, which is created when it is first shown. Dots mark
// the tabs where the player can claim or use something.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"

class MorePanel : public CommonTopPanel {
 public:
    MorePanel();

 private:
    struct Tab {
        int id;  // its row in `btnIcon`
        engine::Button* button;
        Screen* screen = nullptr;
    };
    void setup() override;
    void closed() override;
    void showViewByIndex(size_t position);
    void refresh() override;

    std::vector<Tab> tabs;
};
