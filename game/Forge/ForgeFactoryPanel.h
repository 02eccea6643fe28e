// The page of the armament center, which leads to crafting, refining, exchanging and the warehouse. Opening it clears the
// workbench.
#pragma once

#include "game/Core/Frame/Screen.h"

class ForgeFactoryPanel : public Screen {
 public:
    explicit ForgeFactoryPanel(int posId) : Screen("ForgeFactoryPanel"), posId(posId) {}

 private:
    void setup() override;
    const int posId;
};
