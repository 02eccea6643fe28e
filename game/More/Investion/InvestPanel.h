// The tab to invest in rebuilding the city: the time until it opens or closes, the price of the next level, and the latest
// investors. A counter rolls up to the income of an investment, which then flies to the player's gold. The player's data includes
// it from the start.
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
