/*
 * Chooses a toast for each piece of rally news, or none, from the march type and the player's part
 * in the rally. A rally whose id equals the player's id is the player's own. The rally store is
 * only read here, so the caller decides whether a toast sees the data before or after a change.
 */
#include "game/Request/Notify/AllianceRallyTip.h"

#include "game/Core/RewardTip.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/UserData.h"
#include "rules/MapConfig.h"
#include "rules/Marches.h"

namespace AllianceRallyTip {

using rules::Notice;

namespace {

bool isMine(const msg::RallyMember& member) { return member.march_info().user_id() == UserData::getUserId(); }
bool isRallyer(int64_t rallyId) { return rallyId == UserData::getUserId(); }
const std::string& nameOf(const msg::RallyMember& member) { return member.march_info().player_info().name(); }

}  // namespace

void setRally(const msg::RallyRecord& rally) {
    const auto& head = rally.rally_info();
    if (head.march_type() != rules::MARCH_ENCAMP_RALLY) return;
    bool headquarters = rules::getIsKingDom(head.dest_pos().x(), head.dest_pos().y());
    RewardTip(headquarters ? Notice::headquartersRallyCalled : Notice::rallyCalled, head.player_info().name(),
              head.target_player_info().name());
}

void cancelRally(int64_t rallyId) {
    // The names below are references into this stored record, so they hold only until the caller
    // removes the rally. An unknown id gives no toast.
    const auto* rally = RallyDataHelper::rallies().getRallyDataById(rallyId);
    if (!rally) return;
    const auto& head = rally->rally_info();
    const std::string &leader = head.player_info().name(), &target = head.target_player_info().name();
    bool gathers = head.march_type() == rules::MARCH_ENCAMP_RALLY;
    if (!gathers && head.march_type() != rules::MARCH_RALLY_OCCUPY) return;
    // Those who joined are told at both stages, others only while the rally still gathers. For
    // MARCH_RALLY_OCCUPY, a player who did not join sees nothing.
    if (RallyDataHelper::rallies().isJoinRally(rallyId)) RewardTip(Notice::joinedRallyCanceled, leader, target);
    else if (gathers) RewardTip(Notice::rallyCanceled, target);
}

void newRallyMem(const msg::RallyMember& member) {
    int type = member.march_info().march_type();
    bool arrived = type == rules::MARCH_ENCAMP_RALLY;
    if (!arrived && type != rules::MARCH_RALLY) return;
    // Asked before isRallyer(), so the player's own march is never announced as somebody else's
    // troops. If the rally is not stored, the leader's name is left empty.
    if (isMine(member)) {
        const auto* rally = RallyDataHelper::rallies().getRallyDataById(member.rally_id());
        std::string leader = rally ? rally->rally_info().player_info().name() : "";
        RewardTip(arrived ? Notice::rallyReached : Notice::rallyJoined, leader);
    } else if (isRallyer(member.rally_id())) {
        RewardTip(arrived ? Notice::rallyTroopsArrived : Notice::rallyTroopsSetOut, nameOf(member));
    }
}

void modifyRallyMem(const msg::RallyMember& member) {
    // No toast for a march that has arrived: it has not been sped up.
    bool onItsWay = member.march_info().march_type() == rules::MARCH_RALLY;
    if (onItsWay && !isMine(member) && isRallyer(member.rally_id())) RewardTip(Notice::rallyTroopsHurry, nameOf(member));
}

void recallRallyMem(const msg::RallyMember& member) {
    // The march type doesn't matter here. The leader reads who left, everyone else just the
    // target's name.
    if (isRallyer(member.rally_id())) RewardTip(Notice::memberLeftRally, nameOf(member));
    else RewardTip(Notice::troopsLeftRally, member.march_info().target_player_info().name());
}

}  // namespace AllianceRallyTip
