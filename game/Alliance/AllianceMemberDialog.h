// What the player can do with a member of their alliance: send a gift or a mail, change the rank, expel the member, or impeach
// the leader. All buttons can be tapped; a message says what the player's rank does not allow.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "proto/player.pb.h"

class AllianceMemberDialog : public Dialog {
 public:
    using Ranked = ExpiringCallback<int>;  // gets the new rank; 0: no longer a member
    AllianceMemberDialog(msg::PlayerInfo member, Ranked ranked)
        : Dialog("AllianceMemberManagementDialog"), member(std::move(member)), ranked(std::move(ranked)) {}

 private:
    void setup() override;
    void impeach();

    msg::PlayerInfo member;
    Ranked ranked;
};
