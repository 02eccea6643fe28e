// The tab with the rewards for all the gold that the player has ever bought: the rewards of the next stage, and the progress
// towards it.
#pragma once

#include "game/Core/Frame/Screen.h"

class AccumulatePanel : public Screen {
 public:
    AccumulatePanel() : Screen("AccumulatePanel") {}

    // Fills in accumulationBar.lyt, which the store has, too.
    static void showProgress(engine::Node& view);

 private:
    void setup() override;
    void refresh() override;
};
