// The prompt of a camp on open land. What it offers depends on whose it is: the player's, an ally's or a stranger's.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"

class MarchTroop;

class MarchTroopEncampMapPanel : public MapPrompt {
 public:
    explicit MarchTroopEncampMapPanel(const MarchTroop& camp);
    static void open(int64_t marchId);  // nothing when it is gone

 private:
    void setup() override;
    void update();

    const int64_t marchId;
};
