// What the warehouse protects from plunder: the same amount of each resource and, at its highest level, cash.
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
