// Five players act at random. No unit may get lost or counted twice, and the pushes to each player must add up to what a sync
// would send.
#include <map>
#include <random>
#include <set>

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "server/Alliance.h"
#include "server/Buffs.h"
#include "server/Stocks.h"
#include "server/march/Legs.h"
#include "tests/march/WarFixture.h"

using namespace rules;

namespace {

// The ids of the marches towards a player and of the rallies that the player's client knows of, from pushes or from a sync.
struct KnownMarches {
    // Sets, because the same march or rally can be pushed more than once and must still compare
    // equal to a sync.
    std::set<int64_t> warnings, rallies, defences;
    bool operator==(const KnownMarches&) const = default;
};

// Keeps two books beside the server: known follows what the pushes tell each player, and owned how
// many units each should have. After a random action, synced and units compute the same from the
// server's state, and the test compares them.
class RandomMarches : public WarFixture, public testing::WithParamInterface<unsigned> {
 protected:
    static constexpr int64_t PLAYERS[] = {LIND, NADIA, INES, VIKTOR, OSKAR};

    void receive(int64_t userId, int channel, const std::string& body) override {
        KnownMarches& marches = known[userId];
        // In this message additions are applied before removals, so an id in both lists ends up
        // removed. The message of the alliance below is handled the other way round: its rallies
        // are erased first and added last.
        if (msg::UserNotifyMessageResp push; channel == msg::REQUEST_NOTIFY_ID::USER_ID.id && push.ParseFromString(body)) {
            for (auto& list : {push.defends(), push.conflict_marches()})
                for (auto& warning : list) marches.warnings.insert(warning.scount_base_message().march_id());
            for (auto& list : {push.lose_defendes(), push.lose_conflict_marches()})
                for (int64_t id : list) marches.warnings.erase(id);
            // The dead are known only from the battle results, so a loss that is not pushed shows
            // up as missing units.
            for (auto& battle : push.battle_results())
                for (auto& lost : battle.lose_troops()) dead[userId] += lost.troop_num();
            addRallies(marches, push.new_alliance_info().join_alliance_data());
        }
        if (msg::AllianceNotifyMessageResp push;
            channel == msg::REQUEST_NOTIFY_ID::ALLIANCE_ID.id && push.ParseFromString(body)) {
            for (auto& list : {push.cancel_rallies(), push.finished_rallies()})
                for (int64_t id : list) marches.rallies.erase(id);
            for (int64_t id : push.cancel_defends()) marches.defences.erase(id);
            addRallies(marches, push);
        }
    }
    // A template because the rallies arrive in different messages: inside the player's push, in
    // the alliance's push and in a sync.
    static void addRallies(KnownMarches& marches, const auto& push) {
        for (auto& rally : push.rallies()) marches.rallies.insert(rally.rally_info().rally_id());
        for (auto& rally : push.defend_rallies()) marches.defences.insert(rally.rally_info().rally_id());
    }
    KnownMarches synced(int64_t userId) {
        msg::SyncDateResp all = fullSyncOf(*world, *world->editPlayer(userId));
        world->commit();
        KnownMarches marches;
        for (auto& list : {all.troop_info().defends(), all.troop_info().conflicts()})
            for (auto& warning : list) marches.warnings.insert(warning.scount_base_message().march_id());
        addRallies(marches, all.alliance_data());
        return marches;
    }
    // A unit is at home, on a march, wounded or dead. Battles and marches only move units between
    // these four, so the sum changes only when troops are added.
    int64_t units(int64_t userId) {
        int64_t sum = atHome(userId) + dead[userId];
        for (auto& leg : legs(userId)) sum += getTroopNumber(leg);
        for (auto& wounded : game(userId).heal_unit_list()) sum += wounded.number();
        return sum;
    }

    // Checks that the player is warned of attacks and scouts of current enemies, but not of those of current allies.
    void expectWarnings(int64_t userId) {
        // The two values must differ: an enemy's march is warned of, an ally's is not. Marches to
        // a place that the city has since left are ignored.
        for (const auto& leg : server::legsWhere(*world, [&](const server::Leg& leg) {
                 bool attacks = leg.march_type() == MARCH_ATTACK || leg.march_type() == MARCH_SCOUT;
                 return attacks && !leg.is_back() && leg.target_user_id() == userId && Place(leg.dest()) == city(userId);
             }))
            EXPECT_NE(known[userId].warnings.contains(leg.march_id()),
                      server::areAllies(*world->findPlayer(leg.user_id()), *world->findPlayer(userId)));
    }

    size_t randomBelow(size_t limit) { return random() % limit; }
    void switchAlliance(server::Player& player) {
        int64_t userId = player.game().user_info().id();
        if (server::allianceOf(player)) {
            server::leaveAlliance(*world, player);
            // The commit comes first so that whatever it pushes is cleared as well. The warnings
            // stay, since they concern the player and not the alliance.
            world->commit();
            known[userId].rallies = known[userId].defences = {};
        } else {
            server::joinAlliance(*world, player, user(randomBelow(2) ? NADIA : VIKTOR).user_alliance_info().id());
        }
    }
    // The answers are ignored and a request may be nonsense, such as a recall with id 0 or an
    // attack on oneself. Refused or not, it must leave the books balanced.
    void actAtRandom(int64_t userId, int64_t other) {
        Troops troops{{1, int64_t(1 + randomBelow(3000))}};
        int64_t leg = legs(userId).empty() ? 0 : legs(userId)[int(randomBelow(size_t(legs(userId).size())))].march_id();
        Place tile = tiles[randomBelow(tiles.size())], target = randomBelow(4) ? city(other) : getKingDomPosition(1);
        // Each entry is equally likely, so joining a rally is listed twice to happen twice as
        // often.
        const std::function<void()> actions[] = {
            [&] { send(userId, march(MARCH_OCCUPY, tile, troops, randomBelow(2))); },
            [&] { send(userId, march(MARCH_MONSTER_ATTACK, tile, troops)); },
            [&] { send(userId, march(MARCH_SCOUT, randomBelow(2) ? tile : target)); },
            [&] { send(userId, march(MARCH_ATTACK, target, troops, randomBelow(2))); },
            [&] { send(userId, march(MARCH_REINFORCE, target, troops)); },
            [&] { send(userId, march(MARCH_ENCAMP_RALLY, target, troops, randomBelow(2))); },
            [&] { send(userId, joining(other, troops)); },
            [&] { send(userId, joining(other, troops)); },
            [&] { send(userId, transport(other, 500)); },
            [&] { recall(userId, leg); },
            [&] {
                change(userId, [](auto& player) { server::addItem(player, 406, 1); });
                speedUp(userId, leg, 406);
            },
            [&] { world->advance(double(randomBelow(120))); },
            [&] {
                // One time in eight the server restarts up to 3999 seconds later, with marches
                // that ended in between still to be settled.
                randomBelow(8) ? world->advance(20) : begin(world->now() + double(randomBelow(4000)));
                world->settle();
            },
            [&] {
                change(userId, [&](auto& player) {
                    // The cast to void gives both branches the same type, which the conditional
                    // operator requires here.
                    randomBelow(4) ? server::removeShield(player) : void(server::grantBuff(player, 76));
                });
            },
            [&] {
                change(userId, [&](auto& player) {
                    server::addTroops(player, 1, 2000);
                    // Must match the number added above, or the comparison of units would fail.
                    owned[userId] += 2000;
                });
            },
            [&] {
                // Nadia and Viktor never switch, because switchAlliance takes the alliances to
                // join from them.
                if (userId != NADIA && userId != VIKTOR && !randomBelow(4))
                    change(userId, [&](auto& player) { switchAlliance(player); });
            },
        };
        actions[randomBelow(std::size(actions))]();
    }

    std::mt19937 random{GetParam()};
    std::vector<Place> tiles{find(server::TileContent::land), find(server::TileContent::resource),
                             find(server::TileContent::rebel)};
    std::map<int64_t, KnownMarches> known;
    std::map<int64_t, int64_t> dead, owned;
};

TEST_P(RandomMarches, KeepAllUnitsAndPushWhatASyncContains) {
    testing::internal::CaptureStderr();
    for (int64_t userId : PLAYERS) owned[userId] = units(userId);
    // Stops after the first step that fails, since later differences would only follow from it.
    for (int step = 0; step < 600 && !HasFailure(); ++step) {
        actAtRandom(PLAYERS[randomBelow(std::size(PLAYERS))], PLAYERS[randomBelow(std::size(PLAYERS))]);
        for (int64_t userId : PLAYERS) {
            EXPECT_EQ(units(userId), owned[userId]) << userId << " at step " << step;
            EXPECT_EQ(known[userId], synced(userId)) << userId << " at step " << step;
            expectWarnings(userId);
        }
    }
    for (int64_t userId : PLAYERS)
        for (const auto& leg : std::vector(legs(userId).begin(), legs(userId).end())) recall(userId, leg.march_id());
    // Eight hours are enough for the remaining marches to get home, after which no leg may be left
    // and each commander must be free.
    world->advance(8 * 3600);
    for (int64_t userId : PLAYERS) {
        EXPECT_TRUE(legs(userId).empty());
        EXPECT_EQ(units(userId), owned[userId]);
        EXPECT_EQ(game(userId).hero_syns().hero_state(), 0);
    }
    // Anything written to stderr during the run counts as a failure, even if the numbers are
    // right.
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

// The seed determines the whole sequence of actions, so a failing run can be repeated.
INSTANTIATE_TEST_SUITE_P(Seeds, RandomMarches, testing::Values(1u, 2u, 3u));

}  // namespace
