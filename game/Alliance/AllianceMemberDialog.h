// What the player can do with a member of his alliance: give, write, change his rank, expel him, or impeach him if he leads.
// Every button can be tapped; what the player may not do, he is told then.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "proto/player.pb.h"

class AllianceMemberDialog : public Dialog {
 public:
    using Ranked = std::function<void(int rank)>;  // 0 when he is a member no more
    AllianceMemberDialog(msg::PlayerInfo member, Ranked ranked)
        : Dialog("AllianceMemberManagementDialog"), member(std::move(member)), ranked(std::move(ranked)) {}

 private:
    void setup() override;
    void impeach();

    msg::PlayerInfo member;
    Ranked ranked;
};
