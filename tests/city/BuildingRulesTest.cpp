/*
 * Tests the game's rule tables and the formulas that read them, without a server or a client. Some
 * tests walk through whole tables to find gaps, broken references and uneven growth; others
 * compare chosen rows and results with fixed numbers. The formulas get stocks, items and buildings
 * as plain arguments or as small lookup functions, so no test depends on another.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "rules/Buildings.h"
#include "rules/CityTables.h"
#include "rules/Economy.h"
#include "rules/Numbers.h"
#include "rules/Troops.h"

using namespace rules;

namespace {

// Turns a map into the lookup that the rules expect. The returned function holds its own copy, so
// it may outlive the argument and does not see later changes; ids that are not in the map count as
// 0.
CountOf has(std::map<int, int64_t> counts) {
    return [counts](int id) { return counts.count(id) ? counts.at(id) : 0; };
}

using Condition = BuildCondition;

}  // namespace

TEST(BuildingRules, DefineAllLevelsWithRisingCostTimeAndPower) {
    EXPECT_EQ(buildingList.size(), 20u);
    for (auto& [kind, row] : buildingList) {
        SCOPED_TRACE(row.buildingEnName);
        EXPECT_EQ(getTableById(kind)->size(), static_cast<size_t>(LV_MAX));
        // The lowest constant stands for no building yet and has no row, so callers must expect a
        // null result at both ends of the range.
        EXPECT_FALSE(getBuildingInfoByLevel(kind, LV_MIN));
        EXPECT_FALSE(getBuildingInfoByLevel(kind, LV_MAX + 1));
        // The last level always needs one item 49 on top of the resources.
        EXPECT_THAT(getBuildingInfoByLevel(kind, LV_MAX)->itemRequire, testing::Contains(Amount{49, 1}));
        // Starts at 2, as each level is compared with the one before it.
        for (int level = 2; level <= LV_MAX; ++level) {
            const BuildingLevel &last = *getBuildingInfoByLevel(kind, level - 1), &next = *getBuildingInfoByLevel(kind, level);
            EXPECT_GT(next.time, last.time) << level;
            EXPECT_GT(next.power, last.power) << level;
            EXPECT_EQ(next.cost.cash, 0);
            for (int resource = RES_NUM::food; resource <= RES_NUM::steel; ++resource) {
                bool free = resource == row.produce;  // a building costs none of the resource that it produces
                // Costs grow by a factor between 1.36 and 2.2 per level: after 100, the next level
                // may cost 136 to 220. For the resource that the building produces, both limits
                // are 0, so its cost must be exactly 0.
                EXPECT_GE(next.cost[resource], free ? 0 : last.cost[resource] * 1.36) << level;
                EXPECT_LE(next.cost[resource], free ? 0 : last.cost[resource] * 2.2) << level;
            }
        }
    }
    // Building kinds have the ids 1 to 20, and the ids next to this range must yield no table.
    EXPECT_FALSE(getTableById(0));
    EXPECT_FALSE(getTableById(21));
}

// Raises all buildings as far as their requirements allow. A building that indirectly required itself would stay behind.
TEST(BuildingRules, LetEveryBuildingReachTheHighestLevel) {
    std::map<int, int64_t> city;
    // Repeats until a whole pass raises nothing. One pass is not enough, as a building late in the
    // table may be what an earlier one is waiting for.
    for (bool grew = true; grew;) {
        grew = false;
        // Asks for the level after the current one, with a fresh copy of the city each time, so a
        // building raised in this pass already counts for those after it.
        for (auto& [kind, row] : buildingList)
            if (enoughBuildingLv(kind, static_cast<int>(city[kind]) + 1, has(city))) grew = ++city[kind];
    }
    for (auto& [kind, row] : buildingList) EXPECT_EQ(city[kind], LV_MAX) << row.buildingEnName;
}

TEST(BuildingRules, HaveTheExpectedEffectsAndBonuses) {
    struct Case {
        // The effect holds the numbers of the level itself, the bonus a buff that it grants; an
        // empty bonus means none. Many rows sit on either side of a step: the command center's
        // bonus is 1 at level 5 and 2 at level 6, and a farm's output doubles from 10500 to 21000
        // at level 21.
        int kind, level;
        std::vector<double> effect;
        BuffValue bonus;
    } cases[] = {
        {BUILDING_ID_STRONG_HOLD, 1, {2000, 5}, {1}},
        {BUILDING_ID_STRONG_HOLD, 5, {20000, 9}, {1}},
        {BUILDING_ID_STRONG_HOLD, 6, {25000, 10}, {2}},
        {BUILDING_ID_STRONG_HOLD, 21, {250000, 25}, {5}},
        {BUILDING_ID_WALL, 5, {10000}, {}},
        {BUILDING_ID_WALL, 10, {22500}, {2, 1, 0.01}},
        {BUILDING_ID_WALL, 21, {125000}, {2, 1, 0.1}},
        {BUILDING_ID_FARM, 20, {10500, 1295000}, {}},
        {BUILDING_ID_FARM, 21, {21000, 1505000}, {}},
        {BUILDING_ID_WOOD, 21, {16800, 1204000}, {}},
        {BUILDING_ID_ORE, 6, {630, 31500}, {}},
        {BUILDING_ID_PEOPLE_HOUSE, 21, {4620, 602000}, {0.25}},
        {BUILDING_ID_GOLDEN, 15, {15, 150}, {0, 0.03}},
        {BUILDING_ID_HEROS_SCHOOL, 21, {1.25, 0.95}, {}},
        {BUILDING_ID_RADAR, 6, {}, {0.01}},
        {BUILDING_ID_STORE_HOUSE, 19, {1000000}, {}},
        {BUILDING_ID_EMBASSY, 15, {250000}, {}},
        {BUILDING_ID_CONCACT_CENTER, 14, {600000}, {}},
        {BUILDING_ID_MARKET_PLACE, 20, {2500000, 0.11}, {}},
        {BUILDING_ID_PRISON, 21, {151200}, {}},
        {BUILDING_ID_MONUMENT, 1, {0.01, 0, 0, 0.01}, {}},
        {BUILDING_ID_MONUMENT, 20, {0.28, 0.28, 0.21, 0.2}, {}},
    };
    for (const Case& it : cases) {
        SCOPED_TRACE(buildingList.at(it.kind).buildingEnName + " " + std::to_string(it.level));
        EXPECT_EQ(getBuildingInfoByLevel(it.kind, it.level)->upGradePara, it.effect);
        EXPECT_EQ(getLevelBonus(it.kind, it.level), it.bonus);
    }
}

TEST(BuildingRules, RequireResourcesItemsAndOtherBuildings) {
    // The level given here is the one to be built. Food is missing from the list because a farm
    // produces it.
    auto farm = getBuildUpCondition(BUILDING_ID_FARM, 1);
    EXPECT_EQ(farm, (std::vector<Condition>{{Condition::resource, RES_NUM::steel, 102},
                                            {Condition::resource, RES_NUM::oil, 100},
                                            {Condition::resource, RES_NUM::wood, 102}}));
    auto top = getBuildUpCondition(BUILDING_ID_STRONG_HOLD, 21);
    // Conditions come in a fixed order: resources at first, the item at index 4, then the required
    // buildings, which must be one level below the target.
    ASSERT_EQ(top.size(), 7u);
    EXPECT_EQ(top[0].id, RES_NUM::steel);
    EXPECT_EQ(top[4], (Condition{Condition::item, 49, 1}));
    EXPECT_EQ(top[5], (Condition{Condition::building, BUILDING_ID_WALL, 20}));
    EXPECT_EQ(top[6], (Condition{Condition::building, BUILDING_ID_HEROS_SCHOOL, 20}));

    // enoughUpgrade takes the current level, unlike getBuildUpCondition: a farm of level 5 is
    // checked against the cost of level 6. The exact cost suffices, and one unit of oil less does
    // not.
    Resources exact = getBuildingInfoByLevel(BUILDING_ID_FARM, 6)->cost, less = exact;
    less.oil -= 1;
    // The first lookup passed to enoughUpgrade counts items, the second buildings. A farm can rise
    // to level 6 only under a command center of level 6.
    auto center = [](int level) { return has({{BUILDING_ID_STRONG_HOLD, level}}); };
    EXPECT_TRUE(enoughUpgrade(BUILDING_ID_FARM, 5, exact, has({}), center(6)));
    EXPECT_FALSE(enoughUpgrade(BUILDING_ID_FARM, 5, less, has({}), center(6)));
    EXPECT_FALSE(enoughUpgrade(BUILDING_ID_FARM, 5, exact, has({}), center(5)));
    Resources plenty{1e9, 1e9, 1e9, 1e9, 1e9};
    // Resources alone do not open level 21, which also takes item 49. At level 21 nothing helps,
    // since there is no further level.
    EXPECT_FALSE(enoughUpgrade(BUILDING_ID_FARM, 20, plenty, has({}), center(21)));
    EXPECT_TRUE(enoughUpgrade(BUILDING_ID_FARM, 20, plenty, has({{49, 1}}), center(21)));
    EXPECT_FALSE(enoughUpgrade(BUILDING_ID_FARM, 21, plenty, has({{49, 9}}), center(21)));
}

TEST(BuildingRules, CalculatePricesRefundsTimesAndPower) {
    // The factor's sign gives the direction: a positive one returns part of the cost, and -1 pays
    // all of it.
    StockChange refund = getLevelStockChange(BUILDING_ID_MARKET_PLACE, 1, 0.5);
    EXPECT_EQ(refund.resources, (Resources{124, 248, 182, 98, 0}));
    EXPECT_EQ(getLevelStockChange(BUILDING_ID_GOLDEN, 3, -1).items, (std::vector<Amount>{{53, -5}}));
    // Items are not split like resources: with a factor of 0.5, all 5 come back.
    EXPECT_EQ(getLevelStockChange(BUILDING_ID_GOLDEN, 3, 0.5).items, (std::vector<Amount>{{53, 5}}));

    EXPECT_EQ(getBuildingInfoByLevel(BUILDING_ID_WALL, 1)->destructTime(), 53);
    EXPECT_EQ(getBuildingTime(BUILDING_ID_WALL, 1, 0.05), 100);
    // The power of a building is the sum over its levels, here 13 + 25 + 38 = 76, so level 0 gives
    // 0.
    EXPECT_EQ(getBuildingPower(BUILDING_ID_HEROS_SCHOOL, 3), 13 + 25 + 38);
    EXPECT_EQ(getBuildingPower(BUILDING_ID_HEROS_SCHOOL, 0), 0);
}

TEST(BuildingRules, LimitMarchesAndTheirSizeByCommandCenterLevel) {
    // The number of marches is the command center's level bonus plus the extra ones: 2 + 0 at
    // level 10, and 5 + 1 at level 21.
    EXPECT_EQ(getBattleTroopNum(10, 0), 2);
    EXPECT_EQ(getBattleTroopNum(21, 1), 6);
    EXPECT_EQ(getMaxSendTroopNum(1, 0, 0), 2000);
    // The extra troops are added before the percentage applies: (2000 + 500) * 1.5 = 3750.
    EXPECT_EQ(getMaxSendTroopNum(1, 500, 0.5), 3750);
}

TEST(CityTables, RewardEachCityLevelWithAChestAndResources) {
    EXPECT_EQ(cityUpgradeReward.size(), 21u);
    // Each level gives the chest with the next item number, from 550 at level 1 to 569 at level
    // 20. Level 21 is outside this series.
    for (int level = 1; level <= 20; ++level) {
        Amount nextChest{549 + level, 1};
        EXPECT_EQ(cityUpgradeReward.at(level).itemReward[0], nextChest);
    }
    EXPECT_EQ(cityUpgradeReward.at(2).resReward, (Resources{2400, 2000, 2000, 2000, 1600}));
    EXPECT_EQ(cityUpgradeReward.at(21).resReward, (Resources{36600, 32400, 32400, 32400, 24400}));
}

TEST(CityTables, UnlockAllSlotsByCommandCenterLevel10) {
    for (auto& [id, slot] : TilePosId) {
        SCOPED_TRACE(id);
        EXPECT_LE(slot.visible, slot.unlock);
        EXPECT_LE(slot.unlock, 10);  // later levels of the center do not unlock slots
        // Both lists must be filled exactly for slots that unlock later. A slot open from the
        // start must leave at least one of them empty.
        EXPECT_EQ(slot.unlock > 0, !slot.slotResBeforeVisible.empty() && !slot.slotResBeforeUnlock.empty());
    }
    for (int beginner : {1, 2, 4, 6, 13, 17, 29, 44}) EXPECT_EQ(TilePosId.at(beginner).unlock, 0) << beginner;
}

TEST(CityTables, DefineWhereFiguresWalkAndHowManyAtEachCityLevel) {
    for (auto& [id, point] : npcAnimationConfig) {
        // No waypoint may be a dead end, because a figure that arrives there needs somewhere to go
        // next.
        EXPECT_FALSE(point.parm.empty()) << id;
        for (int next : point.parm) {
            const Waypoint* to = npcAnimationConfig.find(next);
            ASSERT_TRUE(to) << id << " leads to " << next;
            EXPECT_TRUE(to->coordx != point.coordx || to->coordy != point.coordy) << id;  // else the figure has no direction
        }
    }
    // Adds up the figures of all eight areas in the three lists, per city level. Comparing the
    // whole map also catches a missing or an additional level.
    std::map<int, int> figures;
    for (auto& [level, row] : npcArea)
        for (const auto* areas : {&row.areaFar, &row.areaPri, &row.areaCom})
            for (int area = 0; area < 8; ++area) figures[level] += areas->at(area);
    EXPECT_EQ(figures, (std::map<int, int>{{5, 7}, {10, 14}, {15, 19}, {18, 23}, {21, 29}}));
}

TEST(BuffTables, ReferOnlyToExistingRowsAndHaveMutualConflicts) {
    EXPECT_EQ(buffDescConfig.size(), 45u);
    EXPECT_EQ(buffList.size(), 31u);
    // The reference is held on both sides: a group lists its items, and each item names its group.
    for (auto& [group, row] : buffShopConfig)
        for (int item : row.buffListId) EXPECT_EQ(buffList.at(item).buffTab, group) << item;
    // A conflict must be entered in both rows, or the outcome would depend on which buff came
    // first. Items without a conflict row of their own are passed over.
    for (auto& [item, row] : buffConflict)
        for (int other : row.con)
            if (const BuffConflict* back = buffConflict.find(other)) {
                EXPECT_THAT(back->con, testing::Contains(item)) << other;
            }

    struct {
        const Table<InforTab>& tabs;
        const Table<InforLine>& lines;
        size_t tabCount, lineCount;
    } lists[] = {{tab, inforList, 14, 108},
                 {commanderBuffTab, commanderBuffInfor, 3, 26},
                 {profileBuffTab, profileBuffInfor, 3, 57},
                 {troopAndTrapBuffTab, troopAndTrapBuffInfor, 7, 33}};
    for (auto& list : lists) {
        EXPECT_EQ(list.tabs.size(), list.tabCount);
        EXPECT_EQ(list.lines.size(), list.lineCount);
        for (auto& [id, line] : list.lines) {
            EXPECT_TRUE(list.tabs.find(line.tabId)) << id;
            // Each line has either a buff type or a figure, never both and never neither.
            EXPECT_NE(line.buffType == 0, line.figure.empty()) << id;
        }
    }
}

TEST(Economy, CalculatesProductionCapacityUpkeepAndProtection) {
    // The 0 in the list is a building without a level and yields nothing: (750 + 50) * 1.25 =
    // 1000.
    EXPECT_EQ(getInCome(BUILDING_ID_FARM, std::vector{5, 0, 1}, 0.25), 1000);  // two farms yield 750 + 50, plus 25 %
    EXPECT_EQ(getInCome(BUILDING_ID_WALL, std::vector{5}, 0), 0);
    EXPECT_EQ(getCapacity(BUILDING_ID_FARM, std::vector{5, 0, 1}, 100), 62600);
    // The bonus divides instead of being subtracted, and the result is rounded up: 10 / 1.2 = 8.33
    // becomes 9, while 12 / 1.2 is exactly 10.
    EXPECT_EQ(getUpkeep(10, 0.2), 9);
    EXPECT_EQ(getUpkeep(12, 0.2), 10);
    // Extra protection is added separately for resources and cash. At level 20 cash has only the
    // extra 6; level 21 brings protection of its own.
    EXPECT_EQ(getProtect(20, {5, 6}).resources, 1100005);
    EXPECT_EQ(getProtect(20, {5, 6}).cash, 6);
    EXPECT_EQ(getProtect(21, {}).cash, 2000000);
}

TEST(Economy, FillsStocksToCapacityAndDrainsThemToZero) {
    // Output per hour, capacity, and the hourly upkeep in food. Over two hours, food grows by 2 *
    // (100 - 40) to 220, and 100 + 2 * 500 stops at 1000. The stock of 5000 is over capacity
    // already: it gains nothing but is not cut.
    Production production{{100, 500, 500, 500, 0}, {1000, 1000, 1000, 1000, 1000}, 40};
    Resources later = getStockAfter({100, 100, 5000, 100, 7}, production, 7200);
    EXPECT_EQ(later, (Resources{220, 1000, 5000, 1000, 7}));
    // Upkeep above the output drains 300 an hour. This also applies to a stock over capacity, and
    // a stock of 100 ends at 0 rather than below.
    production.upkeep = 400;
    EXPECT_EQ(getStockAfter({5000, 0, 0, 0, 0}, production, 3600).food, 4700);
    EXPECT_EQ(getStockAfter({100, 0, 0, 0, 0}, production, 3600).food, 0);
}

TEST(TroopRules, CalculateTrainingLoadSpeedHealingAndPower) {
    EXPECT_EQ(troopConfig.size(), 16u);
    EXPECT_EQ(trapConfig.size(), 12u);
    const UnitKind& lightTank = troopConfig.at(1);
    EXPECT_EQ(getMaxNum(lightTank, {1000, 1000, 0, 100, 0}, 20), 2);  // the steel suffices for two
    // With ample resources, the factory's limit of 20 decides instead.
    EXPECT_EQ(getMaxNum(lightTank, {1e4, 1e4, 1e4, 1e4, 1e4}, getEffect(BUILDING_ID_ARMS_FACTORY, std::vector{1})), 20);
    // A negative stock must give 0 and not a negative number of units.
    EXPECT_EQ(getMaxNum(lightTank, {1000, -300, 0, 100, 0}, 20), 0);
    EXPECT_EQ(getTrainingTime(lightTank, 20, 0.25), 240);

    // Includes a kind with no units and a kind that is not in the table. Neither may add to the
    // load or slow the march.
    std::vector<Amount> troops{{1, 100}, {13, 0}, {99, 5}};
    EXPECT_EQ(getMaxLoaded(troops, 0.15), 805);
    // The load is rounded up: 700 * 1.15 is exactly 805, but 700 * 1.151 = 805.7 gives 806.
    EXPECT_EQ(getMaxLoaded(troops, 0.151), 806);
    EXPECT_EQ(getMarchSpeed(troops), 83333);
    EXPECT_EQ(getMarchSpeed({}), 133333);
    EXPECT_EQ(getHealTime(troops, 0), 0);
    EXPECT_EQ(getHealCost(troops), (Resources{2000, 2000, 0, 1500, 0}));
    // Power stops at the largest 64-bit number. A plain sum would overflow here and could turn
    // negative.
    troops = {{16, std::numeric_limits<int64_t>::max()}, {15, 10}};
    EXPECT_EQ(getPower(troopConfig, troops), std::numeric_limits<int64_t>::max());
}

TEST(Rounding, IgnoresTinyErrorsAndLimitsHugeNumbers) {
    // A value within a tiny distance of the next integer counts as that integer, so errors of
    // floating point do not cost a unit; 2.7 is rounded down as usual.
    EXPECT_EQ(MathFloor(2.9999995), 3);
    EXPECT_EQ(MathFloor(2.7), 2);
    // Negative numbers are cut toward zero, so the result is -2 where std::floor would give -3.
    EXPECT_EQ(MathFloor(-2.5), -2);
    // Converting a double beyond the range of int64_t is undefined in C++, so the value has to be
    // limited first.
    EXPECT_EQ(MathFloor(-1e30), std::numeric_limits<int64_t>::min());
    EXPECT_EQ(MathCeil(2.0000005), 2);
    EXPECT_EQ(MathCeil(2.1), 3);
    EXPECT_EQ(MathCeil(-2.5), -2);
}
