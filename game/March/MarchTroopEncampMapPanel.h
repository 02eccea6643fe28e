// The prompt of a camp on open land. What it offers depends on whose it is: the player's, an ally's or a stranger's.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"
#include "game/March/MarchTroop.h"

class MarchTroopEncampMapPanel : public MapPrompt {
 public:
    explicit MarchTroopEncampMapPanel(const MarchTroop& camp);
    static void open(const MarchKey& key);  // nothing when it is gone

 private:
    void setup() override;
    void refresh() override;

    const MarchKey key;
};
