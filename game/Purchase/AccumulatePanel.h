// The tab of the rewards for all the gold that the player has ever bought: what the next stage brings, and how far it is.
#pragma once

#include "game/Core/Frame/Screen.h"

class AccumulatePanel : public Screen {
 public:
    AccumulatePanel() : Screen("AccumulatePanel") {}

    // Of accumulationBar.lyt, which the store has too.
    static void showProgress(engine::Node& view);

 private:
    void setup() override;
    void refresh() override;
};
