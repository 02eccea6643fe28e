// A tab that offers the player's level pack, and the next one as soon as a pack has arrived. At present, the game never shows it.
#pragma once

#include "game/Core/Frame/Screen.h"

class RechargeEventPanel : public Screen {
 public:
    RechargeEventPanel() : Screen("RechargeEventPanel") {}

 private:
    void setup() override;
    void showPack();
};
