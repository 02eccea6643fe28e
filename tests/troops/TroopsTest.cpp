/*
 * Tests the research tables by themselves, and orders for troops, traps, healing and research
 * through the server. The research tests walk the tables without a player. The order tests load a
 * saved account, send requests with ask and compare the result codes. Accepted orders change that
 * account, so the requests within a test depend on their sequence.
 */
#include <algorithm>
#include <functional>
#include <map>

#include "proto/requests/Building.h"
#include "proto/requests/Research.h"
#include "proto/requests/Troops.h"
#include "rules/Research.h"
#include "rules/Troops.h"
#include "tests/GameTest.h"

using namespace rules;

namespace {

using TroopOrders = GameTest;

TEST(Research, CanReachEveryLevelAtRisingCostAndEffect) {
    std::map<int, int> reached;
    int levels = 0;
    // Repeats passes over all techs until one pass gains no level, because a tech may need another
    // that comes later in the table. Starting at -1 makes the first pass run.
    for (int before = -1; before != levels;) {
        before = levels;
        for (const auto& [id, kind] : tech) {
            const TechLevel* next = getTechLevel(id, reached[id] + 1);
            // A tech not reached yet counts as level 0, since the map creates missing entries with
            // 0.
            auto isMet = [&reached](TechLevel::Tech needed) { return reached[needed.id] >= needed.num; };
            // No next level means that the tech is complete. Unmet conditions are tried again in
            // the next pass.
            if (!next || !std::ranges::all_of(getTechConditions(id, reached[id] + 1), isMet)) continue;
            EXPECT_LE(next->centerLevel, LV_MAX) << id;
            EXPECT_GE(next->centerLevel, techTree.at(kind.techTab).unlockLevel) << id;
            // Without a row for the level reached so far, there is nothing to compare the next one
            // with.
            if (const TechLevel* last = getTechLevel(id, reached[id])) {
                EXPECT_GT(next->cost.cash, last->cost.cash) << id;
                EXPECT_GT(next->time, last->time) << id;
                EXPECT_GT(buffAmount(next->techEffectPara), buffAmount(last->techEffectPara)) << id;
            }
            ++reached[id];
            ++levels;
        }
    }
    // Levels that need each other in a circle, or need something out of reach, would never be
    // gained and would make this total too small.
    EXPECT_EQ(levels, 539);
}

TEST(Research, UnlocksItsUnitAndIsListedBelowItsRequirements) {
    for (const auto* table : {&troopConfig, &trapConfig})
        for (const auto& [id, unit] : *table)
            if (unit.unlockTech) {
                EXPECT_EQ(tech.at(unit.unlockTech).techName.key, unit.troopName.key);
            }
    for (const auto& [id, kind] : tech)
        for (int father : kind.fatherTech) {
            EXPECT_EQ(tech.at(father).techTab, kind.techTab) << id;
            // A strictly smaller row puts the requirement above the tech, and also rules out
            // circles.
            EXPECT_LT(tech.at(father).row, kind.row) << id;
        }
}

TEST_F(TroopOrders, AreRefusedForLockedUnitsAndWrongNumbers) {
    int64_t id = load("troops/quartermaster").game().user_info().id();
    EXPECT_EQ(ask(id, msg::REQUEST_TRAINING_TROOP_ID, "troop_type: 9 num: 1"), 404) << "locked";
    EXPECT_EQ(ask(id, msg::REQUEST_TRAINING_TROOP_ID, "troop_type: 1 num: 99999"), 402);
    EXPECT_EQ(ask(id, msg::REQUEST_TRAINING_TROOP_ID, "troop_type: 1 num: -5"), server::badRequest);
    // The largest 64-bit number must get the same answer as 99999. If the cost or the sum of units
    // overflowed, it could look affordable.
    EXPECT_EQ(ask(id, msg::REQUEST_TRAINING_TROOP_ID, "troop_type: 1 num: 9223372036854775807"), 402);
    EXPECT_EQ(ask(id, msg::REQUEST_TRAINING_TRAP_ID, "trap_type: 4 num: 1"), 405) << "locked";
    EXPECT_EQ(ask(id, msg::REQUEST_TRAINING_TRAP_ID, "trap_type: 2 num: 601"), 403) << "the traps that stand count";
    EXPECT_EQ(ask(id, msg::REQUEST_DISMISS_TROOP, "troop_type: 4 num: 501"), 400);
    EXPECT_EQ(ask(id, msg::REQUEST_DISMISS_TROOP, "troop_type: 4 num: -1"), 400);
    EXPECT_EQ(ask(id, msg::REQUEST_DISMISS_TRAP, "troop_type: 0 num: 1"), 401);
    EXPECT_EQ(ask(id, msg::REQUEST_RESEARCH_ACADEMY_ID, "tech_id: 28"), server::requirementsMissing);
    // This order is accepted on purpose: the demolition it starts is what blocks the next
    // research.
    EXPECT_EQ(ask(id, msg::REQUEST_UPGRADE_BUILDING_ID, "pos_id: 3 deconstruct: true"), 0);
    EXPECT_EQ(ask(id, msg::REQUEST_RESEARCH_ACADEMY_ID, "tech_id: 1"), server::requirementsMissing)
        << "its center is being demolished";

    // Each entry alone would be possible, but together they ask for 80 of 60 wounded. The same
    // unit may not be listed twice.
    EXPECT_EQ(ask(id, msg::REQUEST_HEALING_TROOP_ID, "heal_unit { id: 5 number: 40 } heal_unit { id: 5 number: 40 }"),
              server::badRequest);
    // Puts 50 of the 60 wounded in repair. That leaves 10 to dismiss, so 11 are refused and 10
    // accepted.
    EXPECT_EQ(ask(id, msg::REQUEST_HEALING_TROOP_ID, "heal_unit { id: 5 number: 50 }"), 0);
    EXPECT_EQ(ask(id, msg::REQUEST_DISMISS_WOUND, "heal_unit { id: 5 number: 11 }"), 400) << "those in repair would come back";
    EXPECT_EQ(ask(id, msg::REQUEST_DISMISS_WOUND, "heal_unit { id: 5 number: 10 }"), 0);
}

// Many small orders must take at least as long as a large one. Otherwise, players could train units in no time by ordering them
// one by one.
TEST_F(TroopOrders, TakeNoLessTimeWhenSplitIntoSmallOnes) {
    int64_t id = load("troops/quartermaster").game().user_info().id();
    const struct {
        const char* what;
        std::function<int(int)> order;
    } cases[] = {
        {"repair",
         [&](int n) { return ask(id, msg::REQUEST_HEALING_TROOP_ID, "heal_unit { id: 5 number: " + std::to_string(n) + " }"); }},
        {"training", [&](int n) { return ask(id, msg::REQUEST_TRAINING_TROOP_ID, "troop_type: 1 num: " + std::to_string(n)); }},
        {"traps", [&](int n) { return ask(id, msg::REQUEST_TRAINING_TRAP_ID, "trap_type: 2 num: " + std::to_string(n)); }},
    };
    for (const auto& [what, order] : cases) {
        // Places the orders one after another and returns the game time they take. An empty
        // time_list means that no timer is running, so each order starts after the one before it
        // has ended.
        auto timeFor = [&](int orders, int units) {
            double begun = world.now();
            for (int i = 0; i < orders; ++i) {
                EXPECT_EQ(order(units), 0) << what;
                while (world.editPlayer(id)->game().time_list().ByteSizeLong()) world.advance(.25);
            }
            return world.now() - begun;
        };
        double atOnce = timeFor(1, 20);
        // Allows one second for rounding: if 20 units take 100 seconds at once, 20 single orders
        // must take at least 99.
        EXPECT_GE(timeFor(20, 1) + 1, atOnce) << what;
    }
}

}  // namespace
