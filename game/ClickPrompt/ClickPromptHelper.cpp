/*
 * Each check is one chain of refusals joined by &&. The first refusal that applies tells the
 * player its reason and ends the chain, so the order decides which message appears when several
 * apply. The helpers of MarchTroopManager, such as isCanMarch, take part in the chains in the same
 * way.
 */
#include "game/ClickPrompt/ClickPromptHelper.h"

#include "game/Core/CommonDialog.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/UserData.h"
#include "game/March/MarchTroopManager.h"
#include "rules/Constants.h"

using namespace MarchTroopManager;

namespace ClickPromptHelper {

// A target without an alliance is refused only below rules::RALLY_ANYBODY_LEVEL; from that level
// on, anybody can be the target. The player must be in an alliance in either case.
bool isValidRallyPlayer(const msg::PlayerInfo& target) {
    return !refuseIf(target.city_level() < rules::RALLY_ANYBODY_LEVEL && target.alliance_info().id() <= 0,
                     "该玩家尚未加入联盟,不能对其发起集结") &&
           !refuseIf(RallyDataHelper::rallies().isAllyAgainst(target.position()), "盟友已对该目标发起集结") &&
           isEffectiveServer(target.position().d(), rules::MARCH_RALLY) && isLessThanMaxDistance(target.position()) &&
           isCanRally() && !refuseIf(!AllianceDataHelper::haveJoinedAlliance(), "加入联盟后才能发起集结") &&
           !refuseIf(MyRallyTroopByTargetUserId(target.player_id()), "已经参与了集结,不能重复参与") && isLessThanMaxSlots();
}

bool isValidJoinRallyPlayer(int64_t rallyId, int64_t roomLeft) {
    const Rallies& rallies = RallyDataHelper::rallies();
    const msg::RallyRecord* rally = rallies.getRallyDataById(rallyId);
    // The rally may have ended since the player saw it. This return must stay ahead of the
    // references below, which point into the record.
    if (refuseIf(!rally, "该集结已经不存在,不能继续派兵")) return false;
    const msg::Point& leader = rally->rally_info().player_info().position();
    const msg::PlayerInfo& target = rally->rally_info().target_player_info();
    // The id comparison also covers a target who is the player, with or without an alliance.
    bool isFriend =
        target.player_id() == UserData::getUserId() || AllianceDataHelper::joinedInSameAlliance(target.alliance_info().id());
    // A full rally is refused at equality: with a capacity of 5, the fifth player passes while 4
    // have joined, and a sixth is refused. The march is checked against the leader's position, not
    // the target's.
    return !refuseIf(isFriend, "该集结的目标现在是您的盟友") &&
           !refuseIf(MyRallyTroopByRallyUserId(rallyId), "已经参与了集结,不能重复参与") &&
           !refuseIf(roomLeft <= 0, "达到集结士兵上限,不能继续派兵") &&
           !refuseIf(rallies.getJoinPlayerNumById(rallyId) >= rules::constant(rules::Constant::rallyPlayerCapacity),
                     "达到集结玩家上限,不能继续派兵") &&
           isCanMarch(leader, rules::MARCH_RALLY);
}

bool isValidReinforcePlayer(const msg::PlayerInfo& target) {
    // A missing alliance on either side is tested before the comparison of the two, so that each
    // case gets its own message.
    return isEffectiveServer(target.position().d(), rules::MARCH_REINFORCE) &&
           !refuseIf(MyReinforceByPlayerId(target.player_id()), "已经对该盟友增援了一支部队,不能再次增援") &&
           !refuseIf(!target.alliance_info().id(), "该玩家没有加入联盟,无法对其增援") &&
           !refuseIf(!AllianceDataHelper::haveJoinedAlliance(), "您没有加入联盟,无法对其增援") &&
           !refuseIf(!AllianceDataHelper::joinedInSameAlliance(target.alliance_info().id()),
                     "该玩家和你处于不同的联盟,无法对其增援") &&
           isCanMarch(target.position(), rules::MARCH_REINFORCE);
}

}  // namespace ClickPromptHelper
