// Presents what a level of the city unlocks on the main screen. When the player goes on, its icon flies to its place there.
#pragma once

#include "game/Core/Frame/Dialog.h"

class UnLockPanel : public Dialog {
 public:
    explicit UnLockPanel(int level) : Dialog("cityUpgradeGuide"), level(level) {}
    static void open(int level);  // leads a new player back to his city; nothing more where the level unlocks nothing

 private:
    void setup() override;
    void fly();

    const int level;
};
