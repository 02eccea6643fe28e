// The page of the items: the shop and the bag, each with five lists. A list is created when it is first shown, and then keeps its
// scroll position. The kind of items stays when the player switches between shop and bag.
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
    std::set<std::pair<Side, int>> lists;  // the lists created so far
};
