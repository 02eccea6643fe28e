// What the warehouse keeps from plunder: the same amount of each resource, and cash once it stands at its highest level.
#pragma once

#include "game/Core/Frame/Screen.h"

class StoreHousePanel : public Screen {
 public:
    explicit StoreHousePanel(int posId) : Screen("StoreHousePanel"), posId(posId) {}

 private:
    void setup() override;
    void refresh() override;
    const int posId;
};
