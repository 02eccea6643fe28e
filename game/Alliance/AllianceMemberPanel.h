// The members of an alliance by rank. Those of the player's own he can write to, give to and, as an officer, decide about; those
// of another he can write to.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "proto/player.pb.h"

// Fills a member's row and leaves its button to the caller. `isOwn`: he is of the player's alliance.
engine::Button& showMemberRow(engine::Node& cell, const msg::PlayerInfo& member, bool isOwn);

class AllianceMemberPanel : public Screen {
 public:
    explicit AllianceMemberPanel(int64_t allianceId) : Screen("AllianceMemberPanel"), allianceId(allianceId) {}

 private:
    void setup() override;
    void showAll();
    void show(engine::Node& cell, const msg::PlayerInfo& member);
    void setRank(int64_t memberId, int rank);

    int64_t allianceId;
    std::vector<msg::PlayerInfo> members;
};
