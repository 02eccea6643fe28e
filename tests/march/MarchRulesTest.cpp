// The formulas of marches and battles.
#include <gtest/gtest.h>

#include <cmath>

#include "game/March/MarchLine.h"
#include "proto/march.pb.h"
#include "rules/Battle.h"
#include "rules/Marches.h"
#include "rules/WorldMap.h"

using namespace rules;

namespace {

MarchRoute route(int x, int y, int toX, int toY) { return {Place(1, x, y).point(), Place(1, toX, toY).point()}; }

// A tile in the zone counts as eight. The straight crossing has 300 tiles, 80 of them in the zone,
// so it costs 300 + 7 * 80 = 860. The way from x = 200 to 250 costs 50 + 7 * 34.5 = 291.5, which
// puts the zone's edge at x = 215.5.
TEST(MarchRules, CountATileInTheForbiddenZoneEightTimes) {
    const std::pair<MarchRoute, double> cases[] = {
        {route(100, 300, 150, 300), 50},                     // stays far from the zone
        {route(100, 250, 200, 250), 100},                    // ends before the zone
        {route(200, 250, 250, 250), 291.5},                  // enters the zone
        {route(250, 250, 200, 250), 291.5},                  // leaves the zone
        {route(220, 220, 230, 220), 80},                     // stays within the zone
        {route(250, 100, 250, 400), 860},                    // crosses the zone straight
        {route(100, 100, 400, 400), (300 + 560) * M_SQRT2},  // crosses the zone from corner to corner
        {route(250, 250, 250, 250), 0},
    };
    // At a speed of 1e6 a plain tile takes one unit of time, so the time equals the weighted
    // number of tiles.
    for (const auto& [way, tiles] : cases) EXPECT_NEAR(way.getMarchTime(1e6), tiles, 1e-9);
}

TEST(MarchRules, UseTheSlowestUnitsSpeedAndTheBonusOfTheMarchType) {
    SpeedBuffs buffs{.troopSpeed = .5, .resHelpSpeed = 1};
    EXPECT_EQ(getMarchSpeed(MARCH_ATTACK, {{3, 1000}, {4, 1}}, buffs), 75000 * 1.5);
    EXPECT_EQ(getMarchSpeed(MARCH_SCOUT, {}, buffs), 500000);
    EXPECT_EQ(getMarchSpeed(MARCH_RESOURCE_HELP, {}, buffs), 400000);
    EXPECT_EQ(getMarchSpeed(MARCH_RELEASE, {}, buffs), 300000);
}

TEST(MarchRules, SlowAMarchInTheForbiddenZoneAndKeepItsPlaceOnSpeedUp) {
    msg::MarchInfo leg;
    *leg.mutable_src() = Place(1, 250, 100).point();
    *leg.mutable_dest() = Place(1, 250, 400).point();
    leg.set_duration(860);
    // At 200, the march has spent 115.5 on the way to the edge at y = 215.5 and 84.5 in the zone,
    // which is 10.6 tiles, hence 226. After its end it stays at the destination.
    for (auto [now, y] : {std::pair{0, 100}, {100, 200}, {200, 226}, {800, 340}, {900, 400}})
        EXPECT_EQ(getCurCoord(leg, now).y(), y) << now;
    // Speeding up at 200 halves the remaining 660, which saves 330 and moves the end to 530. At
    // 500 the last 30 stand for 60 of the old ones, so the march is where it would have been at
    // 800.
    leg.set_speed_up(330);
    leg.set_multiply(.5);
    EXPECT_EQ(getCurCoord(leg, 200).y(), 226);
    EXPECT_EQ(getCurCoord(leg, 500).y(), 340);
}

// Angles are rounded to steps of 30 degrees: (2, 1) has 26.6 and gives 30. A way that rounds to
// the vertical, such as (-.1, -1), is not mirrored although it leads left.
TEST(MarchRules, MirrorPicturesForMarchesToTheLeft) {
    const std::pair<engine::Vec2, MarchLine::Direction> cases[] = {
        {{1, 0}, {0, false}},  {{-1, 0}, {0, true}},    {{0, 1}, {90, false}}, {{-.1f, -1}, {-90, false}},
        {{2, 1}, {30, false}}, {{-1, -2}, {-60, true}}, {{10, 2}, {0, false}},
    };
    for (auto [way, direction] : cases) EXPECT_EQ(MarchLine::directionTo(way), direction) << way.x << " " << way.y;
}

TEST(MarchRules, ReduceTheOtherResourcesOfAnOverloadedTransport) {
    int64_t gross = getTransferTerms(1, 0).gross;
    EXPECT_EQ(gross, 7143);
    // Oil takes 3143 of 7143 and leaves 4000 for the other 6000, so both shrink to two thirds,
    // rounded down. Without an overload, as with 100 food below, the other resource keeps its
    // amount.
    EXPECT_EQ(loadTransport({4000, 2000}, RES_NUM::oil, 3143, gross), (Resources{2666, 1333, 3143}));
    EXPECT_EQ(loadTransport({4000, 2000}, RES_NUM::wood, gross, gross), (Resources{0, 7143}));
    EXPECT_EQ(loadTransport({4000, 2000}, RES_NUM::food, 100, gross), (Resources{100, 2000}));
}

TEST(BattleRules, LetTheStrongerSideWinAndTheDefenderWinTies) {
    constexpr int TANK = 1, ARTILLERY = 3;
    struct Case {
        Fighters attackers, defenders;
        BattleResult result;
        int64_t attackersLost, defendersLost;
    };
    auto units = [](int troopType, int64_t num) { return Fighters{troopType, num, 10, 1, 100}; };
    // The results are the attacker's, so the tie of 1000 against 1000 reads DEFEAT.
    const Case cases[] = {
        {units(TANK, 1000), units(TANK, 1000), DEFEAT, 500, 500},
        {units(TANK, 1000), units(ARTILLERY, 1000), VICTORY, 333, 666},
        {units(TANK, 1000), units(TANK, 500), COMPLETE_VICTORY, 125, 500},
        {units(TANK, 1000), units(TANK, 0), COMPLETE_VICTORY, 0, 0},
        {units(TANK, 10), units(TANK, 1000), COMPLETE_DEFEAT, 10, 0},
    };
    for (const Case& c : cases) {
        BattleOutcome outcome = fight({&c.attackers, 1}, {&c.defenders, 1});
        EXPECT_EQ(outcome.attacker.result, c.result);
        EXPECT_EQ(outcome.attacker.getLost(c.attackers.num), c.attackersLost);
        EXPECT_EQ(outcome.defender.getLost(c.defenders.num), c.defendersLost);
    }
}

TEST(BattleRules, LimitLootByProtectionAndCarryingCapacity) {
    Resources stock{4000, 2000, 500, 0, 100}, safe{1000, 1000, 1000, 1000, 100};
    // Only the stock above the protected amount can be taken, and a stock below it, like the 500,
    // yields nothing. With room for 400 instead of 4000, both parts shrink to a tenth.
    EXPECT_EQ(getLoot(stock, safe, 10000), (Resources{3000, 1000}));
    EXPECT_EQ(getLoot(stock, safe, 400), (Resources{300, 100}));
}

}  // namespace
