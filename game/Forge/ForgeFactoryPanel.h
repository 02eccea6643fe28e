// What the armament center offers: the ways to crafting, refining, exchanging and the warehouse. Every visit to the forge
// begins here, with an empty bench.
#pragma once

#include "game/Core/Frame/Screen.h"

class ForgeFactoryPanel : public Screen {
 public:
    explicit ForgeFactoryPanel(int posId) : Screen("ForgeFactoryPanel"), posId(posId) {}

 private:
    void setup() override;
    const int posId;
};
