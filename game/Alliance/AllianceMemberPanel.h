// The members of an alliance, by rank. Each other member of the player's own alliance has a dialog of actions; members of other
// alliances can only be sent a mail.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "proto/player.pb.h"

// Fills a member's row, and returns its button for the caller to set up. `isOwn`: the member belongs to the player's alliance.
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
