// The hub of the small rewards: a strip of tabs, each a screen of its own that is made when it is first shown. Dots tell where
// something is to be had.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"

class MorePanel : public CommonTopPanel {
 public:
    MorePanel();

 private:
    struct Tab {
        int id;  // its row of `btnIcon`
        engine::Button* button;
        Screen* screen = nullptr;
    };
    void setup() override;
    void closed() override;
    void showViewByIndex(size_t position);
    void refresh() override;

    std::vector<Tab> tabs;
};
