/*
 * Keeps two stocks, the troops at home and the traps, each with one entry per type in ascending
 * order, and works out totals, power and upkeep from them at each call. Marching troops are not
 * stored here but fetched through Hooks::myTroops() when a total needs them. The training
 * functions combine the unit tables, building levels, buffs and the player's resources; the wall
 * selects traps, and any other building selects troops.
 */
#include "game/Data/TroopTrapData.h"

#include <algorithm>

#include "game/Buffer/BuffDataHelper.h"
#include "game/Buffer/BufferController.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/State.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/Hooks.h"
#include "game/Data/UserData.h"
#include "proto/building.pb.h"
#include "proto/troops.pb.h"
#include "rules/BuffDescIdConfig.h"
#include "rules/Numbers.h"

using rules::Amount;

namespace {

using Stock = std::vector<Amount>;  // by type, ascending
Synced<Stock> troops, traps;

// A binary search, so the stock must stay sorted. The result is the first entry that is not below
// `type`, which can be another type or the end: among types 1, 3 and 5, a search for 4 gives the
// entry of 5. Callers have to compare the id before they use it.
auto place(Stock& stock, int type) {
    return std::lower_bound(stock.begin(), stock.end(), type, [](const Amount& unit, int type) { return unit.id < type; });
}

int64_t numberOf(Stock& stock, int type) {
    auto found = place(stock, type);
    return found != stock.end() && found->id == type ? found->num : 0;
}

// A new type is inserted at the place that the search gives, which keeps the order: 3 goes between
// 1 and 5. An entry whose number drops to 0 stays in the stock.
void increase(Stock& stock, int type, int64_t by) {
    auto found = place(stock, type);
    if (found == stock.end() || found->id != type) found = stock.insert(found, {type, 0});
    found->num = rules::addAmounts(found->num, by);
}

int64_t total(rules::Units units) {
    int64_t sum = 0;
    for (const Amount& unit : units) sum = rules::addAmounts(sum, unit.num);
    return sum;
}

// Joins the marches without merging them, so a type can occur several times and the order is not
// ascending. That is enough for sums, but place() and numberOf() must not be used on the result.
Stock marching() {
    Stock all;
    for (const auto& march : Hooks::myTroops()) all.insert(all.end(), march.begin(), march.end());
    return all;
}

const rules::Table<rules::UnitKind>& tableOf(int building) {
    return building == rules::BUILDING_ID_WALL ? rules::trapConfig : rules::troopConfig;
}

// Wraps the change as a list of one unit, so that it is valued by the same function as the whole
// stock in getTroopPower() and getTrapPower().
void changePower(const rules::Table<rules::UnitKind>& table, int type, int64_t by) {
    Amount changed[] = {{type, by}};
    UserData::increasePower(rules::getPower(table, changed));
}

}  // namespace

namespace TroopTrapData {

// Rows can come in any order, and rows of the same type add up: 10 and 5 give 15. The player's
// power is left alone, unlike in increaseTroopInfo().
void syncTroopInfoData(const msg::Rows<msg::TroopCount>& all) {
    troops->clear();
    for (const msg::TroopCount& row : all) increase(*troops, row.troop_type(), row.troop_num());
}

void syncTrapInfoData(const msg::Rows<msg::TrapCount>& all) {
    traps->clear();
    for (const msg::TrapCount& row : all) increase(*traps, row.trap_type(), row.trap_num());
}

const std::vector<Amount>& getTroopData() { return *troops; }
const std::vector<Amount>& getTrapData() { return *traps; }
int64_t getOwnTroopNum(int troopType) { return numberOf(*troops, troopType); }
int64_t getTrapNumByType(int trapType) { return numberOf(*traps, trapType); }

int64_t getHomeTroopNum() { return total(*troops); }
int64_t getMapTroopNum() { return total(marching()); }
int64_t getTotalTroopNum() { return rules::addAmounts(getHomeTroopNum(), getMapTroopNum()); }
int64_t getTotalTrapNum() { return total(*traps); }

void increaseTroopInfo(int troopType, int64_t by, bool noPower) {
    increase(*troops, troopType, by);
    if (!noPower) changePower(rules::troopConfig, troopType, by);
}

void increaseTrapInfo(int trapType, int64_t by) {
    increase(*traps, trapType, by);
    changePower(rules::trapConfig, trapType, by);
}

int64_t getTroopPower() {
    return rules::addAmounts(rules::getPower(rules::troopConfig, *troops), rules::getPower(rules::troopConfig, marching()));
}
int64_t getTrapPower() { return rules::getPower(rules::trapConfig, *traps); }
int64_t getUpkeep() { return rules::addAmounts(rules::getFoodEaten(*troops), rules::getFoodEaten(marching())); }

int64_t getMaxLoaded() {
    double buff = BufferController::getEffectValueByTri(rules::BuffDescIdConfig::troopAndTrapAbility,
                                                        rules::TroopBufType::allTroop, rules::ProtoBufType::load);
    return rules::getMaxLoaded(*troops, buff);
}

// --- training

const rules::UnitKind& getUnitKind(int type, int building) { return tableOf(building).at(type); }

// A unit whose `unlockTech` is 0 needs no research; any other is locked while that research is at
// level 0.
bool isLocked(const rules::UnitKind& unit) { return unit.unlockTech && !UserData::getTechLv(unit.unlockTech); }

double getTroopLimit(int building) {
    return rules::getEffect(building, BuildingDataHelper::levels(building)) + BuffDataHelper::getTrainingLimitBuff(building);
}

// Looks only at the cost. getMaxNum() also respects the room that is left.
int64_t getMaxNumByResourceNum(int type, int building) {
    return getUnitKind(type, building).cost.timesPaidBy(UserData::getResources());
}

int64_t getMaxNum(int type, int building) {
    // The wall's limit counts existing traps, so a limit of 1000 with 400 traps leaves room for
    // 600. The factory's limit is for one batch, so troops already owned do not reduce it. If
    // there are more traps than the limit, the room is taken as 0 below.
    double room = getTroopLimit(building) - double(building == rules::BUILDING_ID_WALL ? getTotalTrapNum() : 0);
    return rules::getMaxNum(getUnitKind(type, building), UserData::getResources(), std::max(0., room));
}

// The sign of `factor` gives the direction: for 20 units at 10 food each, -1 takes 200 food and
// 0.5 gives 100 back.
void syncResData(int type, int64_t num, int building, double factor) {
    UserData::increaseResources(rules::wholeShare(getUnitKind(type, building).cost * double(num), factor));
}

// The checks run in order, and the first obstacle found is the one reported.
std::string canTrainingTroop(int troopType) {
    constexpr int factory = rules::BUILDING_ID_ARMS_FACTORY;
    if (TrainingState.isRunning()) return GetLanByKey("当前已有部队在生产");
    if (!BuildingDataHelper::hasBuildById(factory)) return GetLanByKey("城市中无指定建筑,你可以点击空余地块建造该建筑.");
    const auto* job = BuildingState.getInfo();
    const auto* building = job ? BuildingDataHelper::getBuildingByPosId(job->pos_id()) : nullptr;
    // Construction work blocks training only when it is on the player's sole factory; with a
    // second one, training can go on.
    if (building && building->config_id() == factory && BuildingDataHelper::getBuildingNum(factory) == 1) {
        if (job->state() == rules::BUILD_STATUS::BUILDING_DECONSTRUCT) return GetLanByKey("当前建筑正在拆除,请先取消再生产");
        if (job->state() == rules::BUILD_STATUS::BUILDING_BUILDING) return GetLanByKey("当前建筑正在建造,请先建造完成再生产");
        // Any state other than demolition or first construction is reported as an upgrade.
        return GetLanByKey("当前建筑正在升级,请先升级完成再生产");
    }
    return getMaxNum(troopType, factory) > 0 ? "" : GetLanByKey("资源不足");
}

std::string canTrainingTrap(int trapType) {
    if (TrainingTrapState.isRunning()) return GetLanByKey("当前已有城防在生产");
    // Tested before getMaxNum(), whose result alone does not tell a full wall from a lack of
    // resources.
    if (double(getTotalTrapNum()) >= getTroopLimit(rules::BUILDING_ID_WALL)) return GetLanByKey("超过城防容量上限");
    return getMaxNum(trapType, rules::BUILDING_ID_WALL) > 0 ? "" : GetLanByKey("资源不足");
}

}  // namespace TroopTrapData
