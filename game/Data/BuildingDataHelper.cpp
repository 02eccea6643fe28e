/*
 * Keeps the player's building records in one map from slot to record and answers questions by
 * looking up a slot or scanning all of them. Records change through the update functions, which
 * also call `BufferFactory::refresh`. Look-ups return pointers into the map, not copies.
 * Capacities, times, prices and power are computed in `rules`, which gets the levels found here,
 * in several cases together with the current buff values. `getCCLevel` reads the slot of the
 * command center and decides which free slots are unlocked.
 */
#include "game/Data/BuildingDataHelper.h"

#include <algorithm>

#include "game/Buffer/BuffDataHelper.h"
#include "game/Buffer/BufferController.h"
#include "game/Buffer/BufferFactory.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/State.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BlockStateData/JobRequests.h"
#include "game/Data/CommaderData.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"
#include "proto/building.pb.h"
#include "rules/BuffDescIdConfig.h"
#include "rules/CityTables.h"
#include "rules/Constants.h"
#include "rules/Numbers.h"

using namespace rules;

namespace {

Synced<std::map<int, msg::BuildingRecord>> buildings;

constexpr int CENTER_POS_ID = 1;

double speedBuff() { return BufferController::getEffectValueByOne(BuffDescIdConfig::buildingSpeed); }
// `level` is the level to be reached, so callers that hold the current level add 1 first.
double actualTime(int kind, int level) { return rules::getBuildingTime(kind, level, speedBuff()); }

// Returns the building of the highest level up to `maxLevel`; of equal ones, that in the lowest slot.
const msg::BuildingRecord* highest(int kind, int maxLevel = LV_MAX) {
    const msg::BuildingRecord* best = nullptr;
    // The map runs through the slots in ascending order, and only a strictly higher level replaces
    // `best`. With levels 4, 7 and 7 in slots 3, 5 and 8, the result is slot 5; with `maxLevel` 6
    // it is slot 3.
    for (auto& [posId, building] : *buildings)
        if (building.config_id() == kind && building.level() <= maxLevel && (!best || building.level() > best->level()))
            best = &building;
    return best;
}

}  // namespace

namespace BuildingDataHelper {

void setBuildingData(const msg::BuildingRecord& record) { updateBuildingInfo(record.pos_id(), &record); }

void updateBuildingInfo(int posId, const msg::BuildingRecord* record) {
    // The record is copied over whatever the slot held, so the caller's object isn't needed
    // afterwards.
    if (record) (*buildings)[posId] = *record;
    else buildings->erase(posId);
    BufferFactory::refresh();
}

// `delta` is added to the stored level, so a negative one lowers it.
void updateBuildingLv(int posId, int delta) {
    auto found = buildings->find(posId);
    // `find` is used because `[]` would create a blank record in a free slot, which would then
    // count as occupied.
    if (found != buildings->end()) found->second.set_level(found->second.level() + delta);
    BufferFactory::refresh();
}

// --- look-ups

const std::map<int, msg::BuildingRecord>& all() { return *buildings; }

// The pointer stays valid while the slot is occupied, since a std::map doesn't move its entries. A
// later update of the slot shows through it; freeing the slot invalidates it.
const msg::BuildingRecord* getBuildingByPosId(int posId) {
    auto found = buildings->find(posId);
    return found == buildings->end() ? nullptr : &found->second;
}

// `id` identifies one building, unlike its slot or its kind. It isn't the key of the map, so this
// is a scan.
const msg::BuildingRecord* getBuildingDataByBuildId(int64_t id) {
    for (auto& [posId, building] : *buildings)
        if (building.id() == id) return &building;
    return nullptr;
}

// With several buildings of the kind, this is the one in the lowest slot, whatever its level. Use
// `highest` where the level matters.
const msg::BuildingRecord* getBuildingByConfigId(int kind) {
    for (auto& [posId, building] : *buildings)
        if (building.config_id() == kind) return &building;
    return nullptr;
}

std::map<int, std::vector<const msg::BuildingRecord*>> insertBuildings() {
    std::map<int, std::vector<const msg::BuildingRecord*>> kinds;
    for (auto& [posId, building] : *buildings) kinds[building.config_id()].push_back(&building);
    // The lists were filled in slot order, and a stable sort keeps that order among equal levels.
    // Levels 5, 2 and 5 in slots 3, 4 and 9 give the slots 4, 3, 9.
    for (auto& [kind, list] : kinds)
        std::stable_sort(list.begin(), list.end(), [](auto* a, auto* b) { return a->level() < b->level(); });
    return kinds;
}

// For a kind without buildings, `[]` adds an empty list to the temporary map. The list is copied
// out, and its pointers lead to `buildings`, so they outlive that map.
std::vector<const msg::BuildingRecord*> insertBuildingsById(int kind) { return insertBuildings()[kind]; }

// Equal levels are kept, one entry per building, so the size of the list is also the number of
// buildings.
std::vector<int> levels(int kind) {
    std::vector<int> list;
    for (auto& [posId, building] : *buildings)
        if (building.config_id() == kind) list.push_back(building.level());
    return list;
}

bool hasBuildById(int kind) { return getBuildingByConfigId(kind); }
int getBuildingNum(int kind) { return int(levels(kind).size()); }

int getMaxBuildLv(int kind) {
    const auto* building = highest(kind);
    return building ? building->level() : 0;
}

int getMaxBuildPosId(int kind) { return getPosIdByBuildId(kind, LV_MAX); }

int getPosIdByBuildId(int kind, int maxLevel) {
    const auto* building = highest(kind, maxLevel);
    return building ? building->pos_id() : 0;
}

std::string getBuildingPosName(int kind) {
    const auto* building = getBuildingByConfigId(kind);
    return building ? TilePosId.at(building->pos_id()).btn : "";
}

NameAndLevel getBuildingById(int64_t id) {
    const auto* building = getBuildingDataByBuildId(id);
    if (!building) return {};
    int state = getBuildStateByBuildId(id), level = 0;
    // State 0 means no job and leaves the level at 0. For a building of level 7, a demolition
    // shows 7 and any other job shows 8.
    if (state) level = building->level();
    if (state && state != BUILD_STATUS::BUILDING_DECONSTRUCT) ++level;  // the level under construction
    return {GetLanByKey(buildingList.at(building->config_id()).buildingName), level};
}

// --- slots that are free and unlocked

BlankPosIds getBlankPosIds() {
    BlankPosIds blank;
    for (auto& [posId, slot] : TilePosId)
        if (getCCLevel() >= slot.unlock && !buildings->contains(posId))
            (slot.buildType == "RURAL" ? blank.rural : blank.urban).push_back(posId);
    // `getBlankPos` takes the first entry, so the sorting is what makes it choose the lowest free
    // slot.
    std::sort(blank.urban.begin(), blank.urban.end());
    std::sort(blank.rural.begin(), blank.rural.end());
    return blank;
}

int getBlankPos(int kind) {
    BlankPosIds blank = getBlankPosIds();
    // The choice relies on the ids of the rural kinds lying in one unbroken range. A rural kind
    // with an id outside it would be given an urban slot.
    const auto& area = kind >= BUILDING_ID_FARM && kind <= BUILDING_ID_GOLDEN ? blank.rural : blank.urban;
    // 0 stands for "no free slot", and `hasBlankPos` converts it to false, so 0 can't serve as a
    // slot number.
    return area.empty() ? 0 : area.front();
}

bool hasBlankPos(int kind) { return getBlankPos(kind); }

// --- the command center

int getCCLevel() {
    const auto* center = getBuildingByPosId(CENTER_POS_ID);
    return center ? center->level() : 0;
}

// This is also true while there is no record of the command center, because its level then counts
// as 0.
bool isNewPlayer() { return getCCLevel() < 6; }

double getMaxSendTroopNum() {
    return rules::getMaxSendTroopNum(getCCLevel(), BuffDataHelper::getMarchSizeLimit(),
                                     BufferController::getEffectValueByOne(BuffDescIdConfig::marchCapacity));
}

int getBattleTroopNum() {
    // The buff value is cut to a whole number before it is passed on.
    return rules::getBattleTroopNum(getCCLevel(), int(BufferController::getEffectValueByOne(BuffDescIdConfig::marchSlot)));
}

// --- what the buildings provide

int64_t getBuildingPower() {
    int64_t power = 0;
    for (auto& [posId, building] : *buildings) power += rules::getBuildingPower(building.config_id(), building.level());
    return power;
}

// Only the highest building of the kind counts here and for reinforcements, while `getTradeBase`
// passes the levels of all markets.
double getRallyTroopNum() { return getEffect(BUILDING_ID_CONCACT_CENTER, getMaxBuildLv(BUILDING_ID_CONCACT_CENTER)); }
double getReinforceTroopNum() { return getEffect(BUILDING_ID_EMBASSY, getMaxBuildLv(BUILDING_ID_EMBASSY)); }
double getTradeBase() { return getEffect(BUILDING_ID_MARKET_PLACE, levels(BUILDING_ID_MARKET_PLACE)); }

// --- construction

bool canUpgrade() { return !BuildingState.isRunning(); }

// Takes the current level but gives the times for the next one: 4 gives those of level 5.
BuildingTime getBuildingTime(int kind, int currentLevel) {
    int next = currentLevel + 1;
    auto text = [](const char* key, double time) { return GetLanByKey(key) + CCTimeDate::secondToString(int64_t(time)); };
    return {text("需要时间:", rules::getBuildingTime(kind, next, 0)), text("实际时间:", actualTime(kind, next))};
}

// The price follows from the time with buffs, which is the time the player would really wait.
// `level` is the level to be reached, whereas `enoughGold` takes the current one.
int64_t getInstantPrice(int kind, int level) { return JobRequests::priceOf(BlockStateConfig::BUILD, actualTime(kind, level)); }
bool enoughGold(int kind, int currentLevel) { return UserData::getGold() >= getInstantPrice(kind, currentLevel + 1); }

void syncResData(int kind, int level, double factor, std::optional<int64_t> gold) {
    StockChange change = getLevelStockChange(kind, level, factor);
    UserData::increaseResources(change.resources);
    for (const Amount& item : change.items) ItemData::increaseItemByType(item.id, item.num);
    const BuildingLevel* info = getBuildingInfoByLevel(kind, level);
    // Resources and items are settled by now in either case. Power and experience depend on
    // whether `gold` is present, not on its amount: a price of 0 still adds them, an omitted one
    // doesn't.
    if (!gold || !info) return;
    UserData::increaseGold(-*gold);
    UserData::increasePower(info->power);
    CommaderData::increaseExpWidthBuff(info->commanderExp);
}

}  // namespace BuildingDataHelper
