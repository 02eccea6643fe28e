// Events: their tables in every kind of kingdom, their calendar, points and rewards.
#include "game/Core/CCTimeDate.h"
#include "proto/requests/Event.h"
#include "proto/requests/event.pb.h"
#include "rules/AllianceGifts.h"
#include "rules/Commander.h"
#include "rules/Items.h"
#include "rules/Quests.h"
#include "server/Alliance.h"
#include "server/Deeds.h"
#include "server/Handler.h"
#include "server/Players.h"
#include "server/Stocks.h"
#include "server/events/Runs.h"
#include "tests/GameTest.h"

using CCTimeDate::dateStringToSecond, rules::EntrantKind;

namespace {

// Checks that a prize is not empty and that everything in it exists. Single players get items,
// whose table has texts as keys, and alliances get chests, whose table has numbers.
void expectPayable(const rules::Prize& prize, EntrantKind entrants) {
    EXPECT_FALSE(prize.empty());
    for (const auto& [id, num] : prize)
        EXPECT_TRUE(entrants == EntrantKind::solo ? rules::itemConfig.contains(std::to_string(id))
                                                  : bool(rules::chestConfig.find(id)));
}

// Makes prizes comparable. A chest has no worth of its own here, so its gift points count instead:
// 3 chests of 20 points are worth 60.
int64_t worthOf(const rules::Prize& prize, EntrantKind entrants) {
    if (entrants == EntrantKind::solo) return rules::worthOf(prize);
    int64_t points = 0;
    for (const auto& [chest, num] : prize) points += rules::chestConfig.at(chest).giftPoints * num;
    return points;
}

// Checks that each level has three targets, and that the prize of each target is worth at least `rise` more than that of the
// target before. Also checks that no rank gets more than the rank above.
void expectComplete(const rules::Event& event, EntrantKind entrants, int levels, int64_t rise = 1) {
    for (int level = 1; level <= levels; ++level) {
        auto targets = event.targets(entrants, level);
        // Stops here if the number is wrong, because the next line reads all three targets by
        // index.
        ASSERT_EQ(targets.size(), 3u);
        EXPECT_TRUE(targets[0].points < targets[1].points && targets[1].points < targets[2].points);
        // Starts at 0, so with a rise of 1 the prize of the first target must be worth something
        // too. It begins again for each level, and levels are not compared with each other.
        for (int64_t former = 0; const auto& target : targets) {
            expectPayable(target.prize, entrants);
            EXPECT_GE(worthOf(target.prize, entrants), former + rise) << "level " << level;
            former = worthOf(target.prize, entrants);
        }
    }
    for (int rank = 1; rank <= event.ranks(entrants); ++rank) {
        expectPayable(event.prizeOfRank(entrants, rank), entrants);
        // The first rank has none above it to compare with.
        if (rank == 1) continue;
        EXPECT_LE(worthOf(event.prizeOfRank(entrants, rank), entrants), worthOf(event.prizeOfRank(entrants, rank - 1), entrants))
            << rank;
    }
}

TEST(EventTables, RewardEveryTargetAndRankInEveryKindOfKingdom) {
    for (int kingdom : {1, 3, 4, 5, 9}) {
        const auto& tables = server::eventTablesOf(kingdom);
        for (EventKind kind : rules::eventKinds) {
            for (int id = 1; id <= 9; ++id) {
                SCOPED_TRACE(fillText("kingdom %d, kind %d, event %d", kingdom, int(kind), id));
                rules::Event event(kind, id, tables);
                ASSERT_TRUE(event);
                // Each entry in the row's list of point rules must lead to an action, so none may
                // be dropped on the way.
                EXPECT_EQ(event.actions().size(), event.row().pointFun.size());
                // One of the hell events has the same prize for all targets, so the prizes of hell events need not rise.
                if (kind != ALLIANCE_EVENT) expectComplete(event, EntrantKind::solo, 21, kind == HELL_EVENT ? 0 : 1);
                // This depends on the order of the kinds: those up to ALLIANCE_EVENT have targets
                // and ranks for alliances. The alliance event itself has none for single players,
                // so the line above leaves it out.
                if (kind <= ALLIANCE_EVENT) expectComplete(event, EntrantKind::alliance, int(tables.tarAlliancePara.size()));
            }
        }
    }
    rules::Event hell(HELL_EVENT, 1);
    EXPECT_EQ(hell.targets(EntrantKind::solo, 1)[2].points, 282);
    EXPECT_EQ(rules::worthOf(hell.prizeOfRank(EntrantKind::solo, 1)), 38400);
    // A level beyond the table gives an empty list and not the targets of the last level.
    EXPECT_TRUE(hell.targets(EntrantKind::solo, 23).empty());
}

TEST(PointsBar, EndsAtTheNextTarget) {
    // A target counts as passed only with more points than it asks for: 400 points fill the bar
    // with 2 passed, 401 points give 3. With 150 points, halfway from 100 to 200, the bar is
    // filled to .625.
    for (auto [points, fill, passed] :
         {std::tuple{0, 0., 0}, {100, 1., 0}, {150, .625, 1}, {300, .75, 2}, {400, 1., 2}, {401, 1., 3}}) {
        auto bar = rules::pointsBar(points, {100, 200, 400});
        EXPECT_DOUBLE_EQ(bar.fill, fill) << points;
        EXPECT_EQ(bar.passed, passed) << points;
    }
    // Targets of zero points must give a full bar and no division by zero.
    EXPECT_EQ(rules::pointsBar(0, {0, 0, 0}).fill, 1);
}

TEST(EventCalendar, RepeatsItsTablesBeforeAndAfterTheirDates) {
    // The last three numbers are event ids, and 0 for `now` means that no event is running.
    struct Case {
        EventKind kind;
        const char* date;
        int last, now, next;
    };
    // The second row lies one second before 3 o'clock, when event 2 is already over: it has become
    // the last one, nothing is running and 3 is next. The last two rows have the same result as
    // the first Saturday in June, nine weeks before and after it.
    for (const Case& at : {Case{HELL_EVENT, "2016-07-07 00:00:00", 9, 2, 3},
                           {HELL_EVENT, "2016-07-07 02:59:59", 2, 0, 3},
                           {KINGDOM_EVENT, "2016-06-04 12:00:00", 9, 2, 8},
                           {KINGDOM_EVENT, "2016-06-13 12:00:00", 1, 0, 5},
                           {KINGDOM_EVENT, "2016-08-06 12:00:00", 9, 2, 8},
                           {KINGDOM_EVENT, "2016-04-02 12:00:00", 9, 2, 8}}) {
        auto events = server::eventsAround(at.kind, 1, double(dateStringToSecond(at.date)));
        EXPECT_EQ(std::tuple(events.last.eventId, events.now.eventId, events.next.eventId), std::tuple(at.last, at.now, at.next))
            << at.date;
    }
    // Enemies come in pairs, so the enemy of a kingdom's enemy is that kingdom again.
    for (int kingdom = 1; kingdom <= 20; ++kingdom) EXPECT_EQ(server::enemyOf(server::enemyOf(kingdom)), kingdom);
}

class Events : public GameTest {
 protected:
    // Reports all spins as one deed. The commit is needed so that points and rewards are visible
    // afterwards.
    void spin(int64_t userId, int times) {
        server::tellDeed(world, *world.editPlayer(userId), {server::Deed::spunWheel, 1, times});
        world.commit();
    }
    // Returns 0 for an item the player does not have, so tests can check for missing rewards
    // directly.
    int64_t owned(int64_t userId, int itemId) {
        for (const auto& item : world.findPlayer(userId)->game().items())
            if (item.item() == itemId) return item.item_num();
        return 0;
    }
};

// The first hell event of 6 July counts spins of the wheel. At the first level, its targets are 51, 126 and 282 points.
TEST_F(Events, RewardEachTargetAndRankOnlyOnce) {
    constexpr int OF_FIRST_TARGET = 104, OF_LAST_TARGET = 127, OF_FIRST_RANK = 148;
    world.setNow(double(dateStringToSecond("2016-07-06 00:00:10")));
    int64_t first = server::idOf(world.create()), second = server::idOf(world.create(2)), third = server::idOf(world.create());
    world.commit();

    // These 500 spins would reach all targets, but they come 10 seconds after midnight, before
    // points are counted.
    spin(first, 500);
    EXPECT_EQ(owned(first, OF_FIRST_TARGET), 0) << "while it is prepared";
    world.advance(20);
    spin(first, 50);
    EXPECT_EQ(owned(first, OF_FIRST_TARGET), 0);
    // The 51st counted spin reaches the first target. The 50 before it were one short.
    spin(first, 1);
    EXPECT_EQ(owned(first, OF_FIRST_TARGET), 1);
    // The first player now has 351 points and has passed the other targets too. The reward of the
    // first one must not come again.
    spin(first, 300);
    // The same 351 points in a single step must pay the reward of the last target as well.
    spin(second, 351);
    spin(third, 50);
    EXPECT_EQ(owned(first, OF_FIRST_TARGET), 1);
    EXPECT_EQ(owned(second, OF_LAST_TARGET), 1);

    // Ends the event, which pays the ranks. Both players have equal points, so the time when they
    // were reached decides.
    world.advance(4 * 3600);
    EXPECT_EQ(owned(first, OF_FIRST_RANK), 1) << "the first player reached it first";
    EXPECT_EQ(owned(second, OF_FIRST_RANK), 0);
    for (const auto& [item, num] : rules::Event(HELL_EVENT, 1).prizeOfRank(EntrantKind::solo, 3))
        EXPECT_EQ(owned(third, item), 0) << "the third player has reached no target";
    // The history has to show the present name and not the one from the time of the event.
    world.editPlayer(first)->mutable_game()->mutable_user_info()->set_name("Ada");
    msg::GetEventHistoryReq req;
    req.set_event_type(HELL_EVENT);
    EXPECT_EQ(server::act(world, first, msg::REQUEST_EVENT_HISTORY, req).user_rank(0).user_name(), "Ada") << "renamed since";
    // Days later the rank has not been paid twice, and the finished runs have been removed from
    // the world.
    world.advance(3 * 86400);
    EXPECT_EQ(owned(first, OF_FIRST_RANK), 1);
    EXPECT_TRUE(world.each<state::EventRun>().empty());
}

TEST_F(Events, CountPowerFromLevelsAndQuestsButNotFromARevival) {
    constexpr int SPURT = 2, TWO_LEVELS = 30000, QUEST = 9;  // SPURT is the solo event that counts development
    server::EventWindow window;
    while ((window = server::eventsAround(SOLO_EVENT, 1, world.now()).now).eventId != SPURT) world.advance(3600);
    world.advance(3600);
    int64_t userId = server::idOf(world.create());
    world.commit();
    // Applies a change, commits it and returns the total points so far, not the points of this
    // change alone.
    auto pointsAfter = [&](auto&& change) {
        change(*world.editPlayer(userId));
        world.commit();
        return standingOf(world, runOf(world, SOLO_EVENT, window), EntrantKind::solo, *world.findPlayer(userId)).points();
    };
    auto setState = [](int state) {
        return [=](auto& player) { player.mutable_game()->mutable_hero_syns()->set_hero_state(state); };
    };

    // The experience is enough for two levels, which give 15 and 19 points, together 34.
    EXPECT_EQ(pointsAfter([](auto& player) { server::gainExp(player, TWO_LEVELS); }), 15 + 19);
    pointsAfter(setState(rules::HERO_KILLED));
    // The revival brings the commander's power back, but it is no development, so the total stays
    // at 34.
    EXPECT_EQ(pointsAfter(setState(rules::HERO_IN_HOME)), 15 + 19) << "revived";
    auto finish = [](auto& player) {
        player.mutable_game()->mutable_quest_info()->mutable_finish_quest_ids()->add_id()->set_id(QUEST);
    };
    // The power of a finished quest is added to the 34 points from before.
    EXPECT_EQ(pointsAfter(finish), 15 + 19 + rules::getQuestPower(QUEST));
}

TEST_F(Events, ResetAContributionWhenTheMemberChangesAlliance) {
    constexpr int64_t OLAV = 1048612, NORTH_WIND = 1048678;
    load("alliance/officer");
    // The same reference is used before and after the change of alliance, so all steps concern one
    // record.
    auto& olav = *world.editPlayer(OLAV);
    auto window = server::eventsAround(ALLIANCE_EVENT, 1, world.now()).now;
    // Asks as Olav and looks for him among the members in the answer. He must be listed, also with
    // 0 points, since the result of the search is used without a check.
    auto contributed = [&] {
        msg::GetEventReq req;
        req.set_event_type(ALLIANCE_EVENT);
        auto members = server::act(world, OLAV, msg::REQUEST_EVENT, req).alliance_members();
        return std::ranges::find(members, "olav Berg", &msg::EventMember::user_name)->points();
    };
    score(world, olav, ALLIANCE_EVENT, window, 500);
    EXPECT_EQ(contributed(), 500);
    server::leaveAlliance(world, olav);
    server::joinAlliance(world, olav, NORTH_WIND);
    // The 500 points were earned for the former alliance and do not move with him.
    EXPECT_EQ(contributed(), 0);
    score(world, olav, ALLIANCE_EVENT, window, 70);
    // Counting starts again from zero: 70 points and not 570.
    EXPECT_EQ(contributed(), 70);
}

}  // namespace
