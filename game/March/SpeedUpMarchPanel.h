// Shortens what is left of one of the player's marches, with items that he owns or buys. It closes with the leg.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Item/ItemList.h"

class SpeedUpMarchPanel : public CommonTopPanel {
 public:
    explicit SpeedUpMarchPanel(int64_t marchId);
    static void open(int64_t marchId);  // nothing when it is gone

 private:
    void setup() override;
    void showTime();
    void use(int itemId);

    const int64_t marchId;
    ItemList items;
};
