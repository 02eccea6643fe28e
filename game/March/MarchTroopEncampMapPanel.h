// The prompt of a camp on open land. Its buttons depend on the owner: the player, an ally or a stranger.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"
#include "game/March/MarchTroop.h"

class MarchTroopEncampMapPanel : public MapPrompt {
 public:
    explicit MarchTroopEncampMapPanel(const MarchTroop& camp);
    static void open(const MarchKey& key);  // does nothing if the march is over

 private:
    void setup() override;
    void refresh() override;

    const MarchKey key;
};
