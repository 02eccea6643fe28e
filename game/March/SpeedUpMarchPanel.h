// Speeds up one of the player's marches, with items that the player owns or buys. The page closes when the march arrives.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/March/MarchTroop.h"

struct ItemCost;

class SpeedUpMarchPanel : public CommonTopPanel {
 public:
    explicit SpeedUpMarchPanel(const MarchKey& key);
    static void open(const MarchKey& key);  // does nothing if the march is over

 private:
    void setup() override;
    void refresh() override;
    void use(const ItemCost& item);

    const MarchKey key;
};
