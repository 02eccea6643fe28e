// What a building that makes a resource yields: this one, and all of its kind together with the stock that they fill.
#pragma once

#include "game/Core/Frame/Screen.h"

class ProductionPanel : public Screen {
 public:
    explicit ProductionPanel(int posId) : Screen("ProductionPanel"), posId(posId) {}

 private:
    void setup() override;
    void refresh() override;
    void showUpkeep(int64_t inCome);

    const int posId;
    int kind = 0;
};
