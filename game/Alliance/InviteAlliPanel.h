// The invitations from alliances, which the player can accept or decline.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "proto/requests/Alliance.h"

class InviteAlliPanel : public Screen {
 public:
    InviteAlliPanel() : Screen("InviteAlliPanel") {}
    void askOnce();  // does nothing once the invitations are loaded

 private:
    void setup() override;
    void ask();
    void showAll();
    void show(engine::Node& cell, const msg::AllianceInvite& invitation);

    std::vector<msg::AllianceInvite> invitations;
    bool known = false;
};
