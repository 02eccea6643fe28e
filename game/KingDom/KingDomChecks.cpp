// The checks before a march to a headquarters. The server repeats them, but here the player learns the result before choosing
// troops.
#include "game/Core/CommonDialog.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/UserData.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/March/MarchTroopManager.h"

using AllianceDataHelper::haveJoinedAlliance;
using rules::Place;

namespace KingDomHelper {

namespace {
// The kingdom is tested before the distance, so the distance is not looked at for a place in a
// kingdom that the march cannot enter.
bool isInReach(Place dest, int marchType) {
    return MarchTroopManager::isEffectiveServer(dest.d, marchType) && MarchTroopManager::isLessThanMaxDistance(dest.point());
}
}  // namespace

// The chain stops at the first failure, so its order decides which reason the player sees.
// `getIsTruce` also holds for a kingdom without a record, which is therefore refused as protected.
bool isCanScoutKingDom(Place dest) {
    return isInReach(dest, rules::MARCH_SCOUT) && !refuseIf(getIsTruce(dest.d), "司令部在保护期间,无法侦查") &&
           !refuseIf(isYourAllianceKing(dest.d), "司令部已经被您的联盟占领,无法对其发起侦查") &&
           !refuseIf(UserData::getTechLv(rules::SCOUT_TECH) < rules::SCOUT_LEVEL_FOR_HEADQUARTERS,
                     "侦查科技等级不足,侦查科技3级后可以侦查王座") &&
           !refuseIf(!haveJoinedAlliance(), "没有联盟,无法侦查") && MarchTroopManager::isLessThanMaxSlots();
}

bool isCanAttackKingDom(Place dest) {
    return isInReach(dest, rules::MARCH_ATTACK) && !refuseIf(getIsTruce(dest.d), "司令部在保护期间,无法攻击") &&
           !refuseIf(isYourAllianceKing(dest.d), "司令部已经被您的联盟占领,无法对其发起攻击") &&
           !refuseIf(!haveJoinedAlliance(), "没有联盟,无法攻击") && MarchTroopManager::isLessThanMaxSlots();
}

// The record has to be tested first: without one, `isYourAllianceKing` is false and `getIsTruce`
// is true, and the player would read a wrong reason. Membership comes before the holder for the
// same purpose, since a player without an alliance should not be told that another alliance is in
// the way.
bool isCanReinforceKingDom(Place dest) {
    return isInReach(dest, rules::MARCH_REINFORCE) && !refuseIf(!getChiefInfo(dest.d), "司令部处于无效状态,无法增援") &&
           !refuseIf(!haveJoinedAlliance(), "没有联盟,无法增援") &&
           !refuseIf(!isYourAllianceKing(dest.d), "司令部被其他联盟占领,无法增援") &&
           !refuseIf(getIsTruce(dest.d), "司令部在保护期间,无需增援") &&
           !refuseIf(MarchTroopManager::MyReinforceKingDom(), "已经增援司令部,无法增援") &&
           MarchTroopManager::isLessThanMaxSlots();
}

// As for reinforcing, a missing record is refused before the truce, which it would otherwise be
// taken for.
bool isCanRallyKingDom(Place dest) {
    return isInReach(dest, rules::MARCH_RALLY) && !refuseIf(!getChiefInfo(dest.d), "司令部为空,无法集结") &&
           !refuseIf(getIsTruce(dest.d), "司令部在保护期间,无法集结") &&
           !refuseIf(isYourAllianceKing(dest.d), "司令部已经被您的联盟占领,无法对其发起集结") &&
           !refuseIf(RallyDataHelper::rallies().isAllyAgainst(dest.point()), "盟友已对该目标发起集结") &&
           MarchTroopManager::isCanRally() && !refuseIf(!haveJoinedAlliance(), "没有联盟,无法集结") &&
           MarchTroopManager::isLessThanMaxSlots();
}

}  // namespace KingDomHelper
