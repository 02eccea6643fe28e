// The page of a building that produces a resource: the yield of this building and of all buildings of its kind, and the stock of
// the resource with its limit.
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
