// The bots: where they live, how they answer the player, and how they fight. Also what a player keeps in another kingdom.
#include "server/bots/Bots.h"

#include <map>
#include <set>
#include <utility>

#include "proto/requests/Alliance.h"
#include "proto/requests/AllianceHelp.h"
#include "proto/requests/Building.h"
#include "proto/requests/Mail.h"
#include "proto/requests/Quiz.h"
#include "proto/research.pb.h"
#include "rules/Constants.h"
#include "rules/Dates.h"
#include "rules/Guide.h"
#include "rules/Quiz.h"
#include "server/Alliance.h"
#include "server/Battle.h"
#include "server/Kingdom.h"
#include "server/Players.h"
#include "server/Profile.h"
#include "server/Stocks.h"
#include "server/bots/BotGroup.h"
#include "server/events/Runs.h"
#include "server/mail/Mailbox.h"
#include "server/march/Legs.h"
#include "state/prizes.pb.h"
#include "tests/GameTest.h"

namespace {

using namespace server;

// How a player's city was defended: for each kind of march, how many were beaten, and the number of defeats.
struct Defences {
    // Keyed by march type. Reading a kind without a victory through operator[] inserts a zero, so
    // the tests can compare such kinds with 0 directly.
    std::map<int, int> won;
    int lost = 0;
};
// Keyed by the user id of the defending leader. The map belongs to the whole program and not to
// one fixture, so its counts outlive a test, and whoever compares exact numbers must clear it
// first.
std::map<int64_t, Defences> defences;
// The listener fills the map while the simulated world runs. Tests then read the results after
// advancing the clock, without a hook of their own.
const OnBattle record{[](World&, const Battle& battle) {
    // Battles elsewhere on the map are dropped, so that a fight over a tile does not count as a
    // defence of the city.
    if (!battle.inStrongHold()) return;
    // The result is booked on the leader alone, even if others stand among the defenders.
    Defences& ofCity = defences[battle.defenders.leader()];
    battle.defenders.outcome.won() ? ++ofCity.won[battle.marchType] : ++ofCity.lost;
}};

// Fixture with a world, one loaded settler and the bots of kingdom 1. Tests steer it through two
// fields: id tells which player is connected, and isOnline whether that player is there at all.
// Nothing happens by itself; bots act only when a test moves the clock.
class Bots : public GameTest {
 protected:
    Bots() {
        world.deliver = {};
        // The check captures the fixture and reads both fields at every call, so assigning id or
        // isOnline in the middle of a test takes effect at once.
        world.isConnected = [this](int64_t userId) { return isOnline && userId == id; };
        // Members are initialized before this body runs, so the group named bots already exists
        // when the bots are added. It therefore cannot have collected them in its constructor. The
        // second that follows gives the world a first turn before any test looks at it.
        addBots(world);
        world.advance(1);
    }
    // Looks the player up anew at each call, so it follows id when a test switches players or
    // moves to another kingdom. The id must belong to an existing player, because the result is
    // dereferenced unchecked.
    const Player& host() { return *world.findPlayer(id); }
    // Applies to the alliance of the first founder of the given group. A result of 0 means that
    // the application was accepted for processing, not that the player is a member: membership
    // comes from the bots' answer, once time has passed.
    int join(int which) {
        return ask(id, msg::REQUEST_APPLY_JOIN_ALLI, "alliance_id: " + std::to_string(allianceOf(*bots.founded(which)[0])));
    }

    // Replaces the whole army, including traps and wounded. Without clearing the wounded, losses
    // of earlier battles would remain in the record and the bots would face a different player
    // each time.
    void equip(const std::vector<rules::Amount>& troops) {
        auto& game = *world.editPlayer(id)->mutable_game();
        game.clear_heal_unit_list();
        game.mutable_user_info()->clear_troops();
        game.mutable_user_info()->clear_traps();
        for (auto [kind, num] : troops) addTroops(*world.editPlayer(id), kind, num);
        world.commit();
    }

    // Lets time pass, and returns the kinds of marches that the bots had under way in this time.
    std::set<int> watch(int minutes) {
        std::set<int> kinds;
        // Six steps of ten seconds make a minute, so watch(30) takes 180 samples. A march that
        // starts and ends between two samples goes unnoticed.
        for (int step = 0; step < minutes * 6; ++step) {
            world.advance(10);
            // Whatever does not belong to the current id counts as a bot's march. A test with a
            // second human player must keep that one from marching, or the result is no longer
            // about bots.
            for (const Leg& leg : legsWhere(world, [this](const Leg& leg) { return leg.user_id() != id; }))
                kinds.insert(leg.march_type());
        }
        return kinds;
    }

    // Declared before bots and set by loading a saved player into the world, so the player exists
    // before the constructor body adds the bots.
    int64_t id = idOf(load("inhabitants/settler"));
    bool isOnline = true;
    BotGroup bots{world, 1};
};

using KingdomMove = Bots;

}  // namespace

TEST_F(Bots, LiveNearTheFirstPlayerAndRestWhileThePlayerIsAway) {
    ASSERT_EQ(bots.all().size(), 12u);
    for (const Player* bot : bots.all()) {
        EXPECT_LE(rules::getDistance(cityOf(*bot), cityOf(host())), 20) << nameOf(*bot);
        // The portrait and the commander of a bot are both numbers that must stay within the
        // available commanders.
        int faces = rules::constant(rules::Constant::commanderAmount);
        EXPECT_LE(bot->game().user_info().icon_id(), faces) << nameOf(*bot);
        EXPECT_LE(bot->game().hero_syns().hero_id(), faces) << nameOf(*bot);
    }
    EXPECT_EQ(bots.founded(0).size(), 4u);
    EXPECT_EQ(bots.rivals().size(), 4u);
    isOnline = false;
    EXPECT_TRUE(watch(60).empty());
}

// The player's game stays connected while the computer sleeps for three days. The bots must neither march nor write meanwhile.
TEST_F(Bots, DoNothingWhileTheComputerSleeps) {
    ASSERT_EQ(join(0), 0);
    world.advance(60);
    const int64_t friday = int64_t(world.now()), letters = int64_t(mailsOf(world, id).size());
    // The clock jumps three days at once instead of being advanced in steps, as it does for a
    // computer that wakes up. What fell due in between is then handled by one settle.
    world.setNow(double(friday + 3 * rules::DAY));
    EXPECT_TRUE(world.settle());
    // The filter accepts all legs, so marches begun before the jump must be finished too.
    EXPECT_TRUE(legsWhere(world, [](const Leg&) { return true; }).empty());
    EXPECT_EQ(int64_t(mailsOf(world, id).size()), letters);
    // The bots' next turn must lie within a minute of the new time. A schedule that stayed in the
    // past or moved too far ahead would show here or in the watch that follows.
    EXPECT_LE(world.nextDue(), world.now() + 60) << "the bots act when the player is back";
    EXPECT_FALSE(watch(30).empty());
}

TEST_F(Bots, TurnToAnotherPlayerWhenTheFormerOneIsOffline) {
    const int64_t first = id;
    // Writes to a bot and tells whether the mailbox has grown a minute later. The size is taken
    // after sending, so nothing that the request itself stores can pass for an answer.
    auto answersTo = [this](int64_t player) {
        const Player& loner = *bots.all().back();
        EXPECT_EQ(ask(player, msg::REQUEST_SEND_MAIL,
                      "send_mail_type: 1 title: 'Hi' content: 'Hi' dest_names: '" + nameOf(loner) + "'"),
                  0);
        size_t before = mailsOf(world, player).size();
        world.advance(60);
        return mailsOf(world, player).size() > before;
    };
    const int64_t second = idOf(world.create());
    // A new player starts in the tutorial, during which the bots hold back some marches. Ending it
    // lets the later watch see normal activity.
    world.editPlayer(second)->mutable_game()->mutable_user_info()->set_fresh_state(rules::TUTORIAL_OVER);
    world.commit();
    id = second;  // now only the second player is connected
    fullSyncOf(world, *world.editPlayer(second));
    world.commit();
    EXPECT_TRUE(answersTo(second));
    EXPECT_EQ(bots.record().host(), second);
    EXPECT_FALSE(watch(30).empty());

    std::set<int64_t> playing{first, second};
    // Replaces the fixture's check, which knows only one player, by a set that can hold both. The
    // set is captured by reference, so the later assignment to it disconnects the second player.
    world.isConnected = [&](int64_t userId) { return playing.contains(userId); };
    fullSyncOf(world, *world.editPlayer(first));
    world.advance(60);
    EXPECT_EQ(bots.record().host(), second) << "while both are online, the host stays the same";
    // Being online is not enough for the first player to become host again; the current host has
    // to leave.
    playing = {first};
    world.advance(60);
    EXPECT_EQ(bots.record().host(), first);
}

// The tutorial sends a march to a tile near the city. Until then, no bot may occupy a resource tile, so that this one stays free.
TEST_F(Bots, OccupyNoResourceTilesBeforeTheTutorialsMarch) {
    // Each check lets another 70 minutes pass in the same world, so the tutorial steps must be
    // tried in rising order, with the forbidden case first.
    auto hasSettlers = [this] { return watch(70).contains(rules::MARCH_ENCAMP_RESOURCE); };
    for (auto [step, come] : {std::pair{1040, false}, {1043, true}, {rules::TUTORIAL_OVER, true}}) {
        world.editPlayer(id)->mutable_game()->mutable_user_info()->set_fresh_state(step);
        world.commit();
        EXPECT_EQ(hasSettlers(), come) << step;
    }
}

TEST_F(Bots, AnswerMailsApplicationsAndHelpRequestsWithinAMinute) {
    ASSERT_EQ(join(1), 0);
    // Directly after the request the player is still without an alliance, which proves that a bot
    // decides and not the request.
    EXPECT_FALSE(allianceOf(host()));
    const Player& loner = *bots.all().back();
    ASSERT_EQ(ask(id, msg::REQUEST_SEND_MAIL, "send_mail_type: 1 title: 'Hi' content: 'Hi' dest_names: '" + nameOf(loner) + "'"),
              0);
    world.advance(60);
    // Allies and rivals are seen from the player: joining the second alliance makes its founders
    // allies and those of the first one rivals.
    EXPECT_EQ(bots.allies(), bots.founded(1));
    EXPECT_EQ(bots.rivals(), bots.founded(0));
    auto mails = mailsOf(world, id);
    // Exactly one letter, since a bot that answered at each of its turns would also pass a mere
    // test for a reply.
    EXPECT_EQ(std::ranges::count_if(mails, [&](auto& mail) { return mail.second->bean().send_id() == idOf(loner); }), 1);

    // The upgrade comes first so that there is work under way for which the player can ask help.
    ASSERT_EQ(ask(id, msg::REQUEST_UPGRADE_BUILDING_ID, "pos_id: 42"), 0);
    ASSERT_EQ(ask(id, msg::REQUEST_APPLY_ALLIANCE_HELP, "type: 1"), 0);
    world.advance(60);
    EXPECT_EQ(host().game().alliance_data().helps(0).help_users_size(), 4);
}

TEST_F(Bots, ScoutAttackRallyReinforceAndOccupyWithinTwoHours) {
    using namespace rules;
    ASSERT_EQ(join(0), 0);
    // 115 minutes in total, sampled every ten seconds, must contain all the kinds of marches
    // below.
    auto seen = watch(70 + 45);
    for (int kind : {MARCH_RESOURCE_HELP, MARCH_ENCAMP_REINFORCE, MARCH_ENCAMP_MAP, MARCH_ENCAMP_RESOURCE, MARCH_SCOUT,
                     MARCH_ATTACK, MARCH_ENCAMP_RALLY, MARCH_RALLY, MARCH_RALLY_OCCUPY})
        EXPECT_TRUE(seen.contains(kind)) << "no march of the kind " << kind;
    // Adds the commanders in the player's prison to the player's own commander if caught, where
    // the comparison counts as 0 or 1. With the next check the sum can only be 0 + 1: nobody is in
    // the prison.
    EXPECT_EQ(host().game().prisonbean_size() + (host().game().hero_syns().hero_state() == HERO_CAUGHT), 1);
    EXPECT_EQ(host().game().hero_syns().hero_state(), HERO_CAUGHT) << "the second attack succeeds";
    world.advance(10 * 3600);
    // After ten more hours, no ally may have been last seen more than eleven minutes ago.
    for (const Player* ally : bots.allies()) EXPECT_GE(double(lastSeen(*ally)), world.now() - 660) << nameOf(*ally);
    EXPECT_TRUE(bots.includes(headquartersOf(world, 1).kingId));
    EXPECT_TRUE(host().game().user_info().kingdom_title_id());
}

// Bots adapt their armies to the player's. Each day, the city beats one attack and one rally; once a week, an attack succeeds.
TEST_F(Bots, AdaptTheirAttacksToThePlayersTroops) {
    using namespace rules;
    // Keys of the troop table, named here only to make the cases below readable.
    constexpr int LIGHT_TANKS = 1, LIGHT_DESTROYERS = 2, MEDIUM_ENGINEERS = 8, HEAVY_TANKS = 9;
    struct Case {
        const char* name;
        std::vector<Amount> troops;
        int attacks, defeats;
    };
    // Eight days bring eight beaten attacks and eight beaten rallies. They also reach into a
    // second week, hence two defeats. An army of 900000 heavy tanks is still attacked daily but
    // never beaten, and a city without troops is left alone.
    for (const Case& army : {Case{"heavy tanks", {{HEAVY_TANKS, 10000}}, 8, 2},
                             {"light tanks", {{LIGHT_TANKS, 10000}}, 8, 2},
                             {"mixed", {{LIGHT_TANKS, 900}, {LIGHT_DESTROYERS, 2000}, {MEDIUM_ENGINEERS, 300}}, 8, 2},
                             {"a few", {{LIGHT_TANKS, 20}}, 8, 2},
                             {"more than they can match", {{HEAVY_TANKS, 900000}}, 8, 0},
                             {"no troops", {}, 0, 0}}) {
        // The respite in the player's record and the counted battles would otherwise carry over
        // from the previous army and distort its successor's numbers.
        world.editPlayer(id)->ClearExtension(state::respite);
        defences.clear();
        for (int hour = 0; hour < 8 * 24; ++hour) {
            isOnline = hour % 12 != 0;  // offline for one hour in twelve, which must not change the bots' plans
            if (isOnline) fullSyncOf(world, *world.editPlayer(id));
            // Refilled every hour, so that losses do not add up and each attack meets the full
            // army of the case.
            equip(army.troops);
            world.advance(3600);
        }
        EXPECT_EQ(defences[id].won[MARCH_ATTACK], army.attacks) << army.name;
        EXPECT_EQ(defences[id].won[MARCH_RALLY_OCCUPY], army.attacks) << army.name;
        EXPECT_EQ(defences[id].lost, army.defeats) << army.name;
    }
}

TEST_F(Bots, OfBothAlliancesConquerTheHeadquartersInTurn) {
    std::set<int64_t> kings;
    // The king is sampled once an hour for four days. Both founders must appear among the samples,
    // so a reign may not be shorter than the gap between two of them.
    for (int hour = 0; hour < 4 * 24; ++hour) {
        world.advance(3600);
        kings.insert(headquartersOf(world, 1).kingId);
    }
    for (int which : {0, 1}) EXPECT_TRUE(kings.contains(idOf(*bots.founded(which)[0]))) << which;
}

TEST_F(Bots, InviteThePlayerOnlyIfAlliancesAreUnlocked) {
    auto& center = *world.editPlayer(id)->mutable_game()->mutable_buildings(0);
    auto isInvited = [this] {
        const auto& invited = world.find<state::Alliance>(allianceOf(*bots.founded(0)[0]))->invited();
        return std::ranges::count(invited, id) > 0;
    };
    // Level 2 has to come first: an invitation stays visible in the alliance's list, so the
    // refusal could not be checked after level 3.
    for (int level : {2, 3}) {
        center.set_level(level);
        world.advance(80 * 60);
        EXPECT_EQ(isInvited(), level == 3);
    }
}

TEST_F(Bots, DefeatUnderATenthOfASmallCitysTroopsInSixHours) {
    auto& game = *world.editPlayer(id)->mutable_game();
    game.mutable_buildings(0)->set_level(9);
    game.clear_heal_unit_list();
    world.commit();
    // Counts only the first kind of troops in the record, which is enough to compare before and
    // after.
    auto tanks = [this] { return host().game().user_info().troops(0).troop_num(); };
    int64_t before = tanks();
    world.advance(6 * 3600);
    EXPECT_LT(tanks(), before) << "the player has seen an attack";
    // Multiplied before dividing, to keep the integer precise: of 1005 tanks, more than 904 must
    // remain. Together with the check above, this demands some loss, but a small one.
    EXPECT_GT(tanks(), before * 9 / 10);
    EXPECT_EQ(host().game().hero_syns().hero_state(), rules::HERO_IN_HOME);
}

TEST_F(Bots, AreActiveInEachKingdomToWhichThePlayerMoves) {
    const int64_t loner = idOf(*bots.all().back()), leader = idOf(*bots.founded(1)[0]);
    // The application and the letter are deliberately left unanswered, as no time passes before
    // the move. The bots of the old kingdom must cope with a sender whose id has changed.
    ASSERT_EQ(join(1), 0);
    ASSERT_EQ(ask(id, msg::REQUEST_SEND_MAIL,
                  fillText("send_mail_type: 1 title: 'Hi' content: 'Hi' dest_names: '' dest_ids: %d", loner)),
              0);
    for (int kingdom : {2, 1}) {
        // The move is evaluated first, with the old id; then exchange stores the new id and hands
        // back the old one. From here on host() and the connection check follow the moved player.
        int64_t former = std::exchange(id, idOf(world.move(id, kingdom)));
        world.commit();
        // Compares addresses: the former id must still lead to the very same record, not to a
        // copy.
        EXPECT_EQ(&host(), world.findPlayer(former));
        fullSyncOf(world, *world.editPlayer(id));
        world.commit();
        // The fixture's own group stays bound to kingdom 1, so each kingdom visited needs a group
        // of its own.
        BotGroup around{world, kingdom};
        world.advance(1);
        EXPECT_EQ(around.all().size(), 12u);
        EXPECT_EQ(&around.host(), &host());
        EXPECT_FALSE(watch(30).empty());
    }
    EXPECT_EQ(ask(leader, msg::REQUEST_QUERY_APPLY_JOIN, ""), 0);
    // The application made before the first move must not be left in the list after the leader has
    // looked at it.
    EXPECT_EQ(world.find<state::Alliance>(allianceOf(*world.findPlayer(leader)))->applicants_size(), 0);
}

TEST_F(KingdomMove, KeepsEventPointsQuizEntryAndHelpRequests) {
    // One minute into the quiz window, because the start of a quiz depends on the time.
    world.setNow(rules::getQuizWindow(world.now()).start + 60);
    ASSERT_EQ(ask(id, msg::REQUEST_START_QUIZ, ""), 0);
    ASSERT_EQ(join(0), 0);
    ASSERT_EQ(ask(id, msg::REQUEST_UPGRADE_BUILDING_ID, "pos_id: 42"), 0);
    ASSERT_EQ(ask(id, msg::REQUEST_APPLY_ALLIANCE_HELP, "type: 1"), 0);
    EventWindow event = eventsAround(SOLO_EVENT, 1, world.now()).now;
    score(world, *world.editPlayer(id), SOLO_EVENT, event, 7);
    // Goes through host() at each call, so the same lambda reads the standing under the old id
    // before the move and under the new one after it.
    auto points = [&] { return standingOf(world, runOf(world, SOLO_EVENT, event), rules::EntrantKind::solo, host()).points(); };
    int64_t scored = points();

    id = idOf(world.move(id, 2));
    world.commit();
    EXPECT_FALSE(allianceOf(host()));
    EXPECT_EQ(points(), scored);
    // The entry must move, not be copied: it leaves the contest of kingdom 1 and appears once in
    // that of kingdom 2, under the new id.
    EXPECT_EQ(world.find<state::QuizContest>(1)->entries_size(), 0);
    ASSERT_EQ(world.find<state::QuizContest>(2)->entries_size(), 1);
    EXPECT_EQ(world.find<state::QuizContest>(2)->entries(0).user_id(), id);

    fullSyncOf(world, *world.editPlayer(id));
    world.commit();
    world.advance(1);
    // The temporary group ends with this statement, but the player it points to belongs to the
    // world, so the reference stays usable.
    const Player& ally = *BotGroup{world, 2}.founded(0)[0];
    ASSERT_EQ(ask(id, msg::REQUEST_APPLY_JOIN_ALLI, "alliance_id: " + std::to_string(allianceOf(ally))), 0);
    int64_t help = host().game().alliance_data().helps(0).help_id();
    ASSERT_EQ(ask(idOf(ally), msg::REQUEST_ALLIANCE_HELP_MEMBER, "help_ids: " + std::to_string(help)), 0);
    // No time passes after the request, so the other bots get no turn and the count is exactly the
    // one helper.
    EXPECT_EQ(host().game().alliance_data().helps(0).help_users_size(), 1);
}

// The bots must go on when damaged data lacks some of their records, or one of their alliances.
TEST_F(Bots, GoOnIfSomeOfTheirDataIsMissing) {
    for (int number : {0, 4, 11}) {
        // Emptied records keep nothing but their id, so they can still be found while alliance,
        // city and name are gone.
        auto& lost = *world.editPlayer(bots.record().inhabitants(number));
        lost.Clear();
        lost.mutable_game()->mutable_user_info()->set_id(bots.record().inhabitants(number));
    }
    world.erase<state::Alliance>(allianceOf(*bots.all()[5]));
    world.commit();
    // Runs the handlers for opening the data once more, as at a start with the damaged records.
    OnOpen::tell(world);
    fullSyncOf(world, *world.editPlayer(id));
    world.commit();
    world.advance(3 * 3600);
    EXPECT_EQ(bots.all().size(), 12u);
    // Alliances that remain or were founded anew must all have a leader; one left behind without a
    // leader would fail here.
    for (auto [allianceId, alliance] : world.each<state::Alliance>()) EXPECT_TRUE(leaderOf(world, allianceId)) << allianceId;
}
