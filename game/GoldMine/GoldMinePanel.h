// The content of the gold mine's page: at first an invitation to invite friends, then three tabs for friends, invitations and
// referrals.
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
