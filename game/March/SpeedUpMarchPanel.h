// Shortens what is left of one of the player's marches, with items that he owns or buys. It closes with the leg.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/March/MarchTroop.h"

struct ItemCost;

class SpeedUpMarchPanel : public CommonTopPanel {
 public:
    explicit SpeedUpMarchPanel(const MarchKey& key);
    static void open(const MarchKey& key);  // nothing when it is gone

 private:
    void setup() override;
    void refresh() override;
    void use(const ItemCost& item);

    const MarchKey key;
};
