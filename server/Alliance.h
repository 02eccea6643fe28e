// Alliances and their members. To change a membership, use these functions: they also update the data that depend on it.
// Functions that can refuse return a `rules::Result`: 0, or the reason.
#pragma once

#include <vector>

#include "rules/Alliance.h"
#include "rules/Results.h"
#include "server/World.h"
#include "state/alliance.pb.h"

namespace server {

using enum rules::Result;

inline int64_t allianceOf(const Player& player) { return player.game().user_info().user_alliance_info().id(); }  // 0: none
inline int rankOf(const Player& player) { return player.game().user_info().user_alliance_info().level(); }
inline bool isOfficer(const Player& player) { return allianceOf(player) && rankOf(player) >= rules::RANK_VICE_LEADER; }
inline bool areAllies(const Player& one, const Player& other) { return allianceOf(one) && allianceOf(one) == allianceOf(other); }

std::vector<const Player*> membersOf(const World& world, int64_t allianceId);  // empty for the id 0
Found<const Player> leaderOf(const World& world, int64_t allianceId);
const Player* longestMember(const std::vector<const Player*>& members);
msg::AllianceInfo allianceInfo(const World& world, int64_t allianceId);       // empty if there is no such alliance
std::vector<msg::AllianceInfo> alliancesIn(const World& world, int kingdom);  // the most powerful first
std::string fullNameOf(const World& world, int64_t allianceId);               // "(TAG)Name"; empty if there is no such alliance
void addHonour(World& world, int64_t allianceId, int64_t honour);

void tellAlliance(World& world, int64_t allianceId, const msg::AllianceNotifyMessageResp& news, int64_t except = 0);
inline void tellAlliance(World& world, const Player& member, const msg::AllianceNotifyMessageResp& news) {
    tellAlliance(world, allianceOf(member), news);
}

// --- joining
// `identity` needs a name, a tag, a logo, a colour and a language. Other settings are optional.
int foundAlliance(World& world, Player& founder, const msg::AllianceInfo& identity);
// `by` is the officer who accepts the application, and whose client needs no push about it; 0: none.
int joinAlliance(World& world, Player& player, int64_t allianceId, int64_t by = 0);
// Applies for membership. The player joins at once if the alliance is open or has invited them.
int applyToAlliance(World& world, Player& player, int64_t allianceId);
int inviteToAlliance(World& world, const Player& officer, int64_t userId);
void dropApplication(World& world, int64_t allianceId, int64_t userId, int64_t by = 0);

// --- ranks and leaving
// Does not notify the member of the new rank, only of the applications, which officers see.
void setRank(World& world, Player& member, int rank);
void makeLeader(World& world, Player& member, int rankOfFormer);
void leaveAlliance(World& world, Player& member);  // does not notify the leaving player

// --- help and gifts
int helpAllies(World& world, Player& helper, const std::vector<int64_t>& helpIds);
void giveAllianceGifts(World& world, int64_t allianceId, int chest, int count = 1);  // to every member; does nothing for the id 0

}  // namespace server
