// The items of one group of the buff shop: those that the player owns, and those that gold buys. What only the alliance sells
// leads him there. The page closes when a buff has begun.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Item/ItemList.h"

class BufferItemPanel : public CommonTopPanel {
 public:
    BufferItemPanel(int group, std::function<void()> used);

 private:
    void setup() override;
    ItemOffers offers() const;
    void updateBufferItem();
    void openAllianceStore();

    const int group;
    const std::function<void()> used;
    ItemList items;
    bool running = false;  // a buff of the group
};
