// The dialog in which the player offers cash to anyone who frees the commander.
#pragma once

#include "game/Core/Frame/Dialog.h"

class CommaderBountyPanel : public Dialog {
 public:
    CommaderBountyPanel() : Dialog("CommaderBountyPanel") {}
    static std::string action();  // caption: to set a bounty, or to raise it

 private:
    void setup() override;
    void refresh() override;
};
