// The items of one group of the buff shop: those that the player owns, and those on sale for gold. Some groups are sold only by
// the alliance store; a member who has no such item and no running buff finds a button that leads there. The page closes when a
// buff has begun.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Item/ItemHelper.h"

class BufferItemPanel : public CommonTopPanel {
 public:
    explicit BufferItemPanel(int group);

 private:
    void setup() override;
    ItemOffers offers() const;
    void refresh() override;
    void openAllianceStore();

    const int group;
};
