// The page of small rewards: a row of tabs, whose screens are created when they are first shown. Dots mark tabs with something
// to claim or use.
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
