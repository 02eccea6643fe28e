// What the page of the gold mine shows below its head: first what inviting friends brings, then three tabs for friends,
// invitations and referrals, each with its buttons in the bar below.
#pragma once

#include "game/GoldMine/GoldMineTabs.h"

class GoldMinePanel : public Screen {
 public:
    explicit GoldMinePanel(int /*posId*/) : Screen("GoldMinePanel") {}

 private:
    void setup() override;
    void closed() override;
    void skipInvitation();
    void openMainPanel();
    void switchToTab(int index);

    Screen* tab = nullptr;
};
