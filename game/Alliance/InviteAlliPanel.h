// The alliances that have invited the player, to be accepted or declined.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "proto/requests/Alliance.h"

class InviteAlliPanel : public Screen {
 public:
    InviteAlliPanel() : Screen("InviteAlliPanel") {}
    void askOnce();  // until an answer has come

 private:
    void setup() override;
    void ask();
    void showAll();
    void show(engine::Node& cell, const msg::AllianceInvite& invitation);

    std::vector<msg::AllianceInvite> invitations;
    bool known = false;
};
