// The tab of the investment: when it is open, what the next level costs, and who has invested last. An income rolls up on a
// counter and flies to the player's gold, where it has been booked all along.
#pragma once

#include <cstdint>

#include "game/Core/Frame/Screen.h"

class InvestPanel : public Screen {
 public:
    InvestPanel() : Screen("InvestPanel") {}

 private:
    void setup() override;
    void closed() override;
    void refresh() override;
    void updateGold();
    void invest();
    void roll(int64_t income);
    void finish(int64_t income);
    void flyCoins();

    bool rolling = false;
    int64_t coming = 0;  // income that the counter has not shown yet
    int sound = 0;
};
