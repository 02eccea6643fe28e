// Where the player tops up a resource: a tab for each, which tells his stock, with the packs that he owns and those he can buy.
#pragma once

#include <set>

#include "game/Core/Frame/CommonTopPanel.h"

class CommonUseResPanel : public CommonTopPanel {
 public:
    static void open(int resource);  // on the tab of a rules::RES_NUM
    explicit CommonUseResPanel(int resource);

 private:
    void setup() override;
    void refresh() override;
    void show(int resource);

    const int first;
    std::set<int> lists;  // that have been looked at
};
