// Presents what a level of the city unlocks on the main screen. When the player closes the dialog, icons fly from it to the new
// buttons.
#pragma once

#include "game/Core/Frame/Dialog.h"

class UnLockPanel : public Dialog {
 public:
    explicit UnLockPanel(int level) : Dialog("cityUpgradeGuide"), level(level) {}
    static void open(int level);  // first takes a new player back to the city; opens only if the level unlocks something

 private:
    void setup() override;
    void fly();

    const int level;
};
