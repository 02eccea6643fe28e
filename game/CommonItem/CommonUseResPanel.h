// The page on which the player gets more of a resource: a tab for each, with its stock and the packs that the player owns or can
// buy.
#pragma once

#include <set>

#include "game/Core/Frame/CommonTopPanel.h"

class CommonUseResPanel : public CommonTopPanel {
 public:
    static void open(int resource);  // `resource` is one of rules::RES_NUM
    explicit CommonUseResPanel(int resource);

 private:
    void setup() override;
    void refresh() override;
    void show(int resource);

    const int first;
    std::set<int> lists;  // resources whose lists have been created
};
