// The dialog in which the player offers cash for the rescue of the commander.
#pragma once

#include "game/Core/Frame/Dialog.h"

class CommaderBountyPanel : public Dialog {
 public:
    CommaderBountyPanel() : Dialog("CommaderBountyPanel") {}
    static std::string action();  // returns the caption of the button that sets or raises the bounty

 private:
    void setup() override;
    void refresh() override;
};
