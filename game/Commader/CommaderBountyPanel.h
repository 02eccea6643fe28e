// Chooses how much cash is promised to whoever frees the commander.
#pragma once

#include "game/Core/Frame/Dialog.h"

class CommaderBountyPanel : public Dialog {
 public:
    CommaderBountyPanel() : Dialog("CommaderBountyPanel") {}
    static std::string action();  // to set a bounty, or to raise one

 private:
    void setup() override;
    void refresh() override;
};
