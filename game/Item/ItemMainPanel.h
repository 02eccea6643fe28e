// The page of the items: the shop and the bag, each with five lists. A list is made when it is first looked at and keeps its
// place from then on; the chosen one stays chosen when the player changes between shop and bag.
#pragma once

#include <set>

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Item/ItemList.h"

class ItemMainPanel : public CommonTopPanel {
 public:
    enum Side { shop, bag };
    explicit ItemMainPanel(Side side = shop, int tab = rules::ItemTab::resources);

    void switchTo(Side side, int tab);

 private:
    void setup() override;
    engine::Node& table(Side side, int tab);
    void tap(int itemId);

    Side side;
    int tab;
    std::set<std::pair<Side, int>> lists;  // that have been looked at
};
