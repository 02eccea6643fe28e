// Applies what the player's battles have cost and brought. Their reports come by mail.
#include "game/Core/System.h"
#include "game/Data/CommaderData.h"
#include "game/Data/Hooks.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "game/Request/Notify/Channels.h"
#include "proto/push.pb.h"
#include "rules/Troops.h"

namespace RequestNotifyManager {

namespace {

// Stores when the city was last attacked and whether it held. moveCity() uses both to recognise a
// move caused by a defeat, so these values must be written before a new position from the same
// push is applied.
void cityDefended(bool won) {
    UserData::setLastDefendTime(int64_t(System::getEpochTime()));
    UserData::setLastDefendVictory(won);
}

// Removes lost troops from the city or from their march, and lowers the player's power.
void loseTroops(const msg::BattleResult& battle, int type, int64_t num) {
    // A loss is a negative amount: 50 lost troops become -50, so getPower() is meant to return a
    // negative change for increasePower().
    rules::Amount change[] = {{type, -num}};
    UserData::increasePower(rules::getPower(rules::troopConfig, change));
    if (battle.in_strong_hold()) TroopTrapData::increaseTroopInfo(type, -num, true);
    else Hooks::increaseTroopNum(battle.march_id(), type, -num);
}

}  // namespace

void syncBattleResults(const msg::Rows<msg::BattleResult>& battles) {
    constexpr int WORST_VICTORY = 3;
    for (const auto& battle : battles) {
        CommaderData::increaseExp(battle.add_exp());
        // Results up to 3 count as a victory: 3 records a won defence, 4 a lost one. Battles away
        // from the city leave the record alone.
        if (battle.in_strong_hold()) cityDefended(battle.result() <= WORST_VICTORY);
        for (const auto& troop : battle.lose_troops()) loseTroops(battle, troop.troop_type(), troop.troop_num());
        for (const auto& trap : battle.lose_traps()) TroopTrapData::increaseTrapInfo(trap.trap_type(), -trap.trap_num());
        // Wounded troops leave the city's troops for the hospital list. They do not pass through
        // loseTroops(), so no power is subtracted here.
        for (const auto& wounded : battle.new_wounded_troops()) {
            HospitalDataHelper::increaseHealUnitList(wounded.id(), wounded.number(), 1);
            TroopTrapData::increaseTroopInfo(wounded.id(), -wounded.number());
        }
    }
}

}  // namespace RequestNotifyManager
