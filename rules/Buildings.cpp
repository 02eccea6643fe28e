/*
 * Answers questions about building levels from twenty tables, one for each kind. Nearly all
 * functions get their row from `getBuildingInfoByLevel` and turn a missing one into a neutral
 * result: an empty list, false or 0. The functions keep no state of the player; stock, levels and
 * buffs come in as arguments or through the caller's lookup functions.
 */
#include "rules/Buildings.h"

#include <algorithm>

#include "rules/Numbers.h"

namespace rules {

namespace {

constexpr const char* module = "Configure/config_gp/Building";
// The order must follow `BuildingId`, because `getTableById` uses the kind minus 1 as the index:
// `building_1` belongs to the command center, kind 1.
const Table<BuildingLevel> levelTables[] = {
    {module, "building_1"},  {module, "building_2"},  {module, "building_3"},  {module, "building_4"},  {module, "building_5"},
    {module, "building_6"},  {module, "building_7"},  {module, "building_8"},  {module, "building_9"},  {module, "building_10"},
    {module, "building_11"}, {module, "building_12"}, {module, "building_13"}, {module, "building_14"}, {module, "building_15"},
    {module, "building_16"}, {module, "building_17"}, {module, "building_18"}, {module, "building_19"}, {module, "building_20"},
};

}  // namespace

void BuildingEffect::read(Row& row) { row("title", title)("ifPercentage", ifPercentage).link("ifBuff", ifBuff, buffDescConfig); }

void BuildingKind::read(Row& row) {
    row("buildingEnName", buildingEnName)("buildingType", buildingType)("canDestruct", canDestruct)("canOpen", canOpen);
    row("isUnique", isUnique)("produce", produce)("buildingName", buildingName)("buildingListTip", buildingListTip);
    row("buildingDesc", buildingDesc)("buildingDetails", buildingDetails)("effects", effects)("bonus", bonus);
}

void BuildingLevel::read(Row& row) {
    // The costs are columns of the level's own row, so they are read from the same `row`.
    cost.read(row);
    row("time", time)("power", power)("commanderExp", commanderExp)("buildingRequire", buildingRequire)("itemRequire",
                                                                                                        itemRequire);
    row("upGradePara", upGradePara)("upGradeText", upGradeText)("bonusPara", bonusPara);
}

// The check keeps the index within 0 to 19. A new last kind needs both a table above and a new
// upper bound here.
const Table<BuildingLevel>* getTableById(int kind) {
    return kind >= BUILDING_ID_STRONG_HOLD && kind <= BUILDING_ID_MONUMENT ? &levelTables[kind - 1] : nullptr;
}

// Level 0 has no row because nothing is paid for it. Level 22, which callers ask for as the next
// one after 21, gives nullptr as well.
const BuildingLevel* getBuildingInfoByLevel(int kind, int level) {
    const auto* table = getTableById(kind);
    return table && level > LV_MIN && level <= LV_MAX ? table->find(level) : nullptr;
}

// Lists resources first, then items, then buildings. An unknown level also gives an empty list, so
// an empty list does not prove that the level can be built.
std::vector<BuildCondition> getBuildUpCondition(int kind, int level) {
    std::vector<BuildCondition> conditions;
    const BuildingLevel* info = getBuildingInfoByLevel(kind, level);
    if (!info) return conditions;
    // Cash comes first here, and resources that cost nothing are left out.
    for (int resource : {RES_NUM::cash, RES_NUM::steel, RES_NUM::oil, RES_NUM::wood, RES_NUM::food})
        if (info->cost[resource] > 0) conditions.push_back({BuildCondition::resource, resource, MathFloor(info->cost[resource])});
    for (const Amount& item : info->itemRequire) conditions.push_back({BuildCondition::item, item.id, item.num});
    for (const auto& building : info->buildingRequire)
        conditions.push_back({BuildCondition::building, building.id, building.num});
    return conditions;
}

// A stock equal to the cost is enough. An unknown level is never affordable.
bool enoughBasicRes(int kind, int level, const Resources& stock) {
    const BuildingLevel* info = getBuildingInfoByLevel(kind, level);
    if (!info) return false;
    // Counts through the ids from food to cash, so these must stay consecutive, with food first
    // and cash last.
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource)
        if (info->cost[resource] > stock[resource]) return false;
    return true;
}

bool enoughItem(int kind, int level, const CountOf& itemNumber) {
    const BuildingLevel* info = getBuildingInfoByLevel(kind, level);
    if (!info) return false;
    for (const Amount& item : info->itemRequire)
        if (item.num > itemNumber(item.id)) return false;
    return true;
}

// Compares with the highest level of each required kind, so a single building that is high enough
// will do.
bool enoughBuildingLv(int kind, int level, const CountOf& maxBuildLv) {
    const BuildingLevel* info = getBuildingInfoByLevel(kind, level);
    if (!info) return false;
    for (const auto& building : info->buildingRequire)
        if (building.num > maxBuildLv(building.id)) return false;
    return true;
}

// Takes the current level and checks the one above it. At level 21 there is no next row, so the
// result is false. The lookup functions are called only if the resources suffice.
bool enoughUpgrade(int kind, int currentLevel, const Resources& stock, const CountOf& itemNumber, const CountOf& maxBuildLv) {
    int next = currentLevel + 1;
    return enoughBasicRes(kind, next, stock) && enoughItem(kind, next, itemNumber) && enoughBuildingLv(kind, next, maxBuildLv);
}

// A speed of 0.25 turns 100 seconds into 100 / 1.25 = 80. The result is not rounded.
double getBuildingTime(int kind, int level, double buildingSpeed) {
    const BuildingLevel* info = getBuildingInfoByLevel(kind, level);
    return info ? info->time / (1 + buildingSpeed) : 0;
}

StockChange getLevelStockChange(int kind, int level, double factor) {
    StockChange change;
    const BuildingLevel* info = getBuildingInfoByLevel(kind, level);
    if (!info) return change;
    change.resources = wholeShare(info->cost, factor);
    // Only the sign of `factor` counts for items: three required items become -3 with factor -1
    // and +3 with factor 0.5.
    for (const Amount& item : info->itemRequire) change.items.push_back({item.id, factor < 0 ? -item.num : item.num});
    return change;
}

int64_t getBuildingPower(int kind, int level) {
    int64_t power = 0;
    // Levels above 21 count as 21, and level 0 has no power.
    for (level = std::min(level, LV_MAX); level > LV_MIN; --level)
        if (const BuildingLevel* info = getBuildingInfoByLevel(kind, level)) power += info->power;
    return power;
}

// Unlike the power and the bonus, the level is not clamped here: level 22 gives 0, not the effect
// of level 21.
double getEffect(int kind, int level, size_t effect) {
    const BuildingLevel* info = getBuildingInfoByLevel(kind, level);
    return info && effect < info->upGradePara.size() ? info->upGradePara[effect] : 0;
}

double getEffect(int kind, std::span<const int> levels, size_t effect) {
    double sum = 0;
    for (int level : levels) sum += getEffect(kind, level, effect);
    return sum;
}

// Goes down from the level to the nearest row that has a bonus. If only levels 5 and 10 had one,
// level 9 would get that of level 5. `none` is static because the function returns a reference.
const BuffValue& getLevelBonus(int kind, int level) {
    static const BuffValue none;
    for (level = std::min(level, LV_MAX); level > LV_MIN; --level)
        if (const BuildingLevel* info = getBuildingInfoByLevel(kind, level); info && !info->bonusPara.empty())
            return info->bonusPara;
    return none;
}

// The flat limit is added before the percentage applies: (1000 + 200) * (1 + 0.1) = 1320.
double getMaxSendTroopNum(int centerLevel, double marchSizeLimit, double marchCapacity) {
    return (getEffect(BUILDING_ID_STRONG_HOLD, centerLevel) + marchSizeLimit) * (1 + marchCapacity);
}

int getBattleTroopNum(int centerLevel, int extraMarchSlots) {
    const BuffValue& slots = getLevelBonus(BUILDING_ID_STRONG_HOLD, centerLevel);
    // The bonus replaces the basic single march instead of adding to it: a bonus of 3 with 1 extra
    // slot gives 4, no bonus with 1 extra slot gives 2.
    return (slots.empty() ? 1 : static_cast<int>(slots.back())) + extraMarchSlots;
}

}  // namespace rules
