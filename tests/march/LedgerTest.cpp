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
struct Knowledge {
    // Warnings are kept by march id, the other two sets by rally id.
    std::set<int64_t> warnings, rallies, defences;
    // Compares all three sets, which is how the test matches pushes with a sync.
    bool operator==(const Knowledge&) const = default;
};

// Keeps books on each player from two sides. `owned` says how many units there should be and
// units() counts them; `known` is built from pushes and synced() from a full sync. After each
// random step both pairs must agree.
class Ledger : public WarFixture, public testing::WithParamInterface<unsigned> {
 protected:
    static constexpr int64_t PLAYERS[] = {LIND, NADIA, INES, VIKTOR, OSKAR};

    void hear(int64_t userId, int channel, const std::string& body) override {
        Knowledge& knows = known[userId];
        if (msg::UserNotifyMessageResp news; channel == msg::REQUEST_NOTIFY_ID::USER_ID.id && news.ParseFromString(body)) {
            // Both kinds of warning go into one set. Removals follow, so a march that one push
            // both adds and ends is not kept.
            for (auto& list : {news.defends(), news.conflict_marches()})
                for (auto& warning : list) knows.warnings.insert(warning.scount_base_message().march_id());
            for (auto& list : {news.lose_defendes(), news.lose_conflict_marches()})
                for (int64_t id : list) knows.warnings.erase(id);
            // The dead are known from pushed battle results alone. A result that is pushed twice
            // or not at all therefore upsets the sum in units().
            for (auto& battle : news.battle_results())
                for (auto& lost : battle.lose_troops()) dead[userId] += lost.troop_num();
            learn(knows, news.new_alliance_info().join_alliance_data());
        }
        if (msg::AllianceNotifyMessageResp news;
            channel == msg::REQUEST_NOTIFY_ID::ALLIANCE_ID.id && news.ParseFromString(body)) {
            // Here removals come first, unlike for warnings: a rally that the same push cancels
            // and lists again stays known.
            for (auto& list : {news.cancel_rallies(), news.finished_rallies()})
                for (int64_t id : list) knows.rallies.erase(id);
            for (int64_t id : news.cancel_defends()) knows.defences.erase(id);
            learn(knows, news);
        }
    }
    // Accepts any message with these two lists, whether a push, the data sent on joining an
    // alliance or part of a sync. It adds ids and removes none.
    static void learn(Knowledge& knows, const auto& news) {
        for (auto& rally : news.rallies()) knows.rallies.insert(rally.rally_info().rally_id());
        for (auto& rally : news.defend_rallies()) knows.defences.insert(rally.rally_info().rally_id());
    }
    Knowledge synced(int64_t userId) {
        msg::SyncDateResp all = fullSyncOf(*world, *world->editPlayer(userId));
        world->commit();
        Knowledge knows;
        for (auto& list : {all.troop_info().defends(), all.troop_info().conflicts()})
            for (auto& warning : list) knows.warnings.insert(warning.scount_base_message().march_id());
        learn(knows, all.alliance_data());
        return knows;
    }
    // Each unit must be in exactly one place: at home, dead, on a march or wounded. A unit that
    // dies has to leave its leg and enter `dead` within the same step, or the sum is off by one.
    int64_t units(int64_t userId) {
        int64_t sum = atHome(userId) + dead[userId];
        for (auto& leg : legs(userId)) sum += getTroopNumber(leg);
        for (auto& wounded : game(userId).heal_unit_list()) sum += wounded.number();
        return sum;
    }

    // Checks that the player is warned of the attacks by current enemies, but not of those by current allies.
    void expectEnemies(int64_t userId) {
        // Selects attacks and scouts still on their way to where the city stands now; a city that
        // has moved away needs no warning. EXPECT_NE on two booleans demands that exactly one
        // holds: the player is warned, or the sender is an ally.
        for (const auto& leg : server::legsWhere(*world, [&](const server::Leg& leg) {
                 bool attacks = leg.march_type() == MARCH_ATTACK || leg.march_type() == MARCH_SCOUT;
                 return attacks && !leg.is_back() && leg.target_user_id() == userId && Place(leg.dest()) == city(userId);
             }))
            EXPECT_NE(known[userId].warnings.contains(leg.march_id()),
                      server::areAllies(*world->findPlayer(leg.user_id()), *world->findPlayer(userId)));
    }

    // Returns 0 to limit - 1, and limit must not be 0. As a condition, below(4) is true in 3 of 4
    // cases and below(2) in half of them.
    size_t below(size_t limit) { return dice() % limit; }
    void changeSides(server::Player& player) {
        int64_t userId = player.game().user_info().id();
        if (server::allianceOf(player)) {
            server::leaveAlliance(*world, player);
            world->commit();
            // A sync after leaving has no rallies of the old alliance, so they are forgotten here
            // by hand. Warnings stay, since they do not depend on membership.
            known[userId].rallies = known[userId].defences = {};
        } else {
            server::joinAlliance(*world, player, user(below(2) ? NADIA : VIKTOR).user_alliance_info().id());
        }
    }
    // Does one random deed. It may well be impossible, such as sending more units than are at
    // home, recalling march 0 or acting against oneself; the books must balance all the same.
    void play(int64_t who, int64_t other) {
        Troops troops{{1, int64_t(1 + below(3000))}};
        int64_t leg = legs(who).empty() ? 0 : legs(who)[int(below(size_t(legs(who).size())))].march_id();
        Place tile = tiles[below(tiles.size())], target = below(4) ? city(other) : getKingDomPosition(1);
        // The deeds capture by reference and one of them runs before play returns. Joining a rally
        // is listed twice to double its chance to 2 in 16.
        const std::function<void()> deeds[] = {
            [&] { send(who, march(MARCH_OCCUPY, tile, troops, below(2))); },
            [&] { send(who, march(MARCH_MONSTER_ATTACK, tile, troops)); },
            [&] { send(who, march(MARCH_SCOUT, below(2) ? tile : target)); },
            [&] { send(who, march(MARCH_ATTACK, target, troops, below(2))); },
            [&] { send(who, march(MARCH_REINFORCE, target, troops)); },
            [&] { send(who, march(MARCH_ENCAMP_RALLY, target, troops, below(2))); },
            [&] { send(who, joining(other, troops)); },
            [&] { send(who, joining(other, troops)); },
            [&] { send(who, transport(other, 500)); },
            [&] { recall(who, leg); },
            [&] {
                // The item is granted first, so that the speed-up does not fail for want of one.
                change(who, [](auto& player) { server::addItem(player, 406, 1); });
                speedUp(who, leg, 406);
            },
            [&] { world->advance(double(below(120))); },
            [&] {
                below(8) ? world->advance(20) : begin(world->now() + double(below(4000)));
                world->settle();
            },
            [&] {
                // Shields are removed in 3 of 4 cases, which leaves most cities open to attack.
                // The cast to void gives both branches the same type.
                change(who, [&](auto& player) { below(4) ? server::removeShield(player) : void(server::grantBuff(player, 76)); });
            },
            [&] {
                change(who, [&](auto& player) {
                    server::addTroops(player, 1, 2000);
                    // New troops must be entered here too, or units() would find 2000 more than
                    // expected.
                    owned[who] += 2000;
                });
            },
            [&] {
                // Nadia and Viktor stay where they are, because changeSides looks up the alliance
                // to join through them.
                if (who != NADIA && who != VIKTOR && !below(4)) change(who, [&](auto& player) { changeSides(player); });
            },
        };
        deeds[below(std::size(deeds))]();
    }

    // The seed is the test's parameter, so a failing run can be repeated with the same draws.
    std::mt19937 dice{GetParam()};
    std::vector<Place> tiles{find(server::TileContent::land), find(server::TileContent::resource),
                             find(server::TileContent::rebel)};
    std::map<int64_t, Knowledge> known;
    std::map<int64_t, int64_t> dead, owned;
};

TEST_P(Ledger, NothingIsLostOrDoubled) {
    // Collects what is written to stderr during the whole run, so that a single complaint fails
    // the test at its end.
    testing::internal::CaptureStderr();
    for (int64_t userId : PLAYERS) owned[userId] = units(userId);
    // Stops after the first step with a failure, as later steps would merely repeat the same
    // difference.
    for (int step = 0; step < 600 && !HasFailure(); ++step) {
        play(PLAYERS[below(std::size(PLAYERS))], PLAYERS[below(std::size(PLAYERS))]);
        for (int64_t userId : PLAYERS) {
            EXPECT_EQ(units(userId), owned[userId]) << userId << " at step " << step;
            EXPECT_EQ(known[userId], synced(userId)) << userId << " at step " << step;
            expectEnemies(userId);
        }
    }
    // Loops over a copy of the legs, because a recall changes the list itself.
    for (int64_t userId : PLAYERS)
        for (const auto& leg : std::vector(legs(userId).begin(), legs(userId).end())) recall(userId, leg.march_id());
    // Eight hours bring every march home, so units or heroes still away afterwards are stuck.
    world->advance(8 * 3600);
    for (int64_t userId : PLAYERS) {
        EXPECT_TRUE(legs(userId).empty());
        EXPECT_EQ(units(userId), owned[userId]);
        EXPECT_EQ(game(userId).hero_syns().hero_state(), 0);
    }
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

INSTANTIATE_TEST_SUITE_P(War, Ledger, testing::Values(1u, 2u, 3u));

}  // namespace
