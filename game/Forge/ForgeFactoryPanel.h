// The page of the armament center, which leads to crafting, refining, exchanging and the warehouse. When it opens, the game
// forgets the materials that the player has last chosen for crafting.
#pragma once

#include "game/Core/Frame/Screen.h"

class ForgeFactoryPanel : public Screen {
 public:
    explicit ForgeFactoryPanel(int posId) : Screen("ForgeFactoryPanel"), posId(posId) {}

 private:
    void setup() override;
    const int posId;
};
