/*
 * Plays marches from the request to the return of the troops and checks the answers, troops,
 * resources and mails on the way. A request goes through send, recall, speedUp or act, which yield
 * 0 on acceptance or the reason for a refusal, while change edits a player directly to set up a
 * situation. Nothing moves until the world's clock does, so a test lets time pass with advance or
 * arrive before it reads the outcome; a march out and back takes two calls of arrive. Lind, Nadia
 * and Ines begin as allies, and Viktor and Oskar form the opposing alliance.
 */
#include <gmock/gmock.h>

#include "proto/requests/Building.h"
#include "proto/requests/Map.h"
#include "proto/requests/March.h"
#include "rules/Commander.h"
#include "rules/Items.h"
#include "rules/MailKinds.h"
#include "rules/MapTables.h"
#include "server/Alliance.h"
#include "server/Buffs.h"
#include "server/Kingdom.h"
#include "server/Stocks.h"
#include "tests/march/WarFixture.h"

using namespace rules;
using server::TileContent;
using testing::ElementsAre;
namespace Mail = rules::MailKind;

namespace {

using Marches = WarFixture;
// TRUCE is passed to grantBuff and FULL_SPEED_UP to speedUp. RandomMarches uses the same two
// numbers as literals, so a change here has to be repeated there.
constexpr int TRUCE = 76, FULL_SPEED_UP = 406;

TEST_F(Marches, AreRefusedAtNoCostIfTheRulesForbidThem) {
    // Takes the request by value, so that a case can spoil one field of an otherwise valid march
    // and leave the others alone.
    auto edited = [](msg::DispatchTroopReq req, auto edit) {
        edit(req);
        return req;
    };
    // The rebel for the centerTooLow case is looked up relative to Lind's own center, so the case
    // still holds if her starting level changes.
    int center = server::maxLevel(*world->findPlayer(LIND), BUILDING_ID_STRONG_HOLD);
    auto isTooStrong = [center](const TileContent& content) {
        return content.kind == TileContent::rebel && information.at(content.rebelId).limitLevel > center;
    };
    Troops some{{1, 100}};
    // Several cases miss a limit by a single unit: 6001 where she has 6000, 5001 where the
    // garrison takes 5000, and 7144 where a transport holds 7143. A troop type listed twice is
    // refused as a bad request, not added up.
    const std::pair<msg::DispatchTroopReq, int> cases[] = {
        {march(MARCH_ATTACK, city(VIKTOR), {{1, 6001}}), server::tooFewTroops},
        {march(MARCH_ATTACK, city(VIKTOR), {{1, 6000}, {1, 6000}}), server::badRequest},
        {edited(march(MARCH_ATTACK, city(VIKTOR), some), [](auto& req) { req.mutable_troop_info()->set_troops_num(0, -5); }),
         server::badRequest},
        {march(MARCH_ATTACK, city(VIKTOR)), server::badRequest},
        {march(MARCH_ATTACK, city(NADIA), some), server::alliesChanged},
        {march(MARCH_ATTACK, find(TileContent::land), some), server::targetMoved},
        {march(MARCH_RALLY_OCCUPY, city(VIKTOR), some), server::badRequest},
        {march(MARCH_OCCUPY, {1, 400, 250}, some), server::tooFar},
        {march(MARCH_OCCUPY, {2, 60, 251}, some), server::tooFar},
        {march(MARCH_OCCUPY, city(VIKTOR), some), server::placeTaken},
        {march(MARCH_OCCUPY, {1, 253, 253}, some), server::placeIsHeadquarters},
        {march(MARCH_MONSTER_ATTACK, find(TileContent::land), some), server::noSuchTarget},
        {march(MARCH_MONSTER_ATTACK, find(isTooStrong), some), server::centerTooLow},
        {march(MARCH_REINFORCE, city(VIKTOR), some), server::alliesChanged},
        {march(MARCH_REINFORCE, city(NADIA), {{1, 5001}}), server::garrisonFull},
        {march(MARCH_REINFORCE, city(NADIA), some, true), server::noCommander},
        {march(MARCH_REINFORCE, getKingDomPosition(1), some), server::cannotReinforceHeadquarters},
        {march(MARCH_ENCAMP_RALLY, getKingDomPosition(1), some), server::headquartersEmpty},
        {edited(march(MARCH_ENCAMP_RALLY, city(VIKTOR), some), [](auto& req) { req.set_rally_time(1); }), server::badRequest},
        {joining(NADIA, some), server::noSuchRally},
        {transport(NADIA, 7144), server::transportTooLarge},
        {transport(NADIA, -100), server::badRequest},
        {transport(VIKTOR, 100), server::alliesChanged},
    };
    // The requests run one after another in the same world, so a march accepted by mistake would
    // also use up troops or a slot for the cases after it. The two checks below confirm that none
    // of them took anything.
    for (const auto& [req, result] : cases) EXPECT_EQ(send(LIND, req), result) << req.ShortDebugString();
    EXPECT_EQ(atHome(LIND), 9500);
    EXPECT_TRUE(legs(LIND).empty());
}

TEST_F(Marches, AreLimitedInSizeAndNumber) {
    constexpr int64_t LARGEST = 60000;
    // Twice the largest size ensures that 60001 units fail because of the size of the march and
    // not for lack of troops.
    change(LIND, [](auto& player) { server::addTroops(player, 1, 2 * LARGEST); });
    auto camp = [this](int64_t units) { return send(LIND, march(MARCH_OCCUPY, find(TileContent::land), {{1, units}})); };
    EXPECT_EQ(camp(LARGEST + 1), server::marchTooLarge);
    // No time passes between these calls, so the three accepted marches are still under way and
    // occupy their slots when the fourth is refused.
    EXPECT_EQ(camp(LARGEST), 0);
    EXPECT_EQ(camp(1), 0);
    EXPECT_EQ(camp(1), 0);
    EXPECT_EQ(camp(1), server::noMarchSlot);
}

TEST_F(Marches, CannotBeRecalledOrSpedUpByOtherPlayers) {
    ASSERT_EQ(send(NADIA, march(MARCH_REINFORCE, city(INES), {{1, 100}})), 0);
    // The march of another player is answered like one that does not exist, even when an ally
    // asks.
    EXPECT_EQ(recall(LIND, legs(NADIA)[0].march_id()), server::noSuchMarch);
    EXPECT_EQ(speedUp(LIND, legs(NADIA)[0].march_id(), FULL_SPEED_UP), server::noSuchMarch);
    arrive(NADIA);
    msg::SendReinforceHomeReq home;
    home.add_marches(legs(NADIA)[0].march_id());
    // Lind and Ines send the same request. Only the host of the reinforcements may send them home,
    // and the success of Ines shows that Lind was not refused because of a wrong id.
    EXPECT_EQ(act(*world, LIND, msg::REQUEST_REINFORCE_END_BACK, home).result(), server::noSuchMarch);
    EXPECT_EQ(act(*world, INES, msg::REQUEST_REINFORCE_END_BACK, home).result(), 0);
    EXPECT_TRUE(legs(NADIA)[0].is_back());
}

TEST_F(Marches, LeaveUngatheredResourcesOnTheTileWhenRecalled) {
    Place place = find(
        [](const TileContent& content) { return content.kind == TileContent::resource && content.tile.type() == RES_NUM::oil; });
    // Taken before the march so that the tile's loss can be compared with Lind's gain at the end.
    auto before = server::contentAt(*world, place).tile;
    ASSERT_EQ(send(LIND, march(MARCH_OCCUPY, place, {{1, 6000}})), 0);
    arrive(LIND);
    // Each of the 6000 units can carry 7, which gives 42000.
    EXPECT_EQ(legs(LIND)[0].collect_info().max_gather_num(), 42000);
    // The refusal applies to an ally too, since Nadia belongs to Lind's alliance.
    EXPECT_EQ(send(NADIA, march(MARCH_OCCUPY, place, {{1, 10}})), server::placeTaken);
    world->advance(100);
    ASSERT_EQ(recall(LIND, legs(LIND)[0].march_id()), 0);
    arrive(LIND);

    int64_t gathered = user(LIND).oil() - 900000;
    EXPECT_NEAR(double(gathered), 100 * resourceTile(before.type(), before.level())->gatherSpeed, 10);
    TileContent after = server::contentAt(*world, place);
    // Whatever Lind did not gather has to remain: tile and player together hold as much as before.
    // The tile must also have no owner any more, or nobody else could use it.
    EXPECT_EQ(after.tile.capacity(), before.capacity() - gathered);
    EXPECT_EQ(after.userId, 0);
    EXPECT_THAT(mails(LIND), ElementsAre(Mail::troopsReturned));
}

TEST_F(Marches, PlunderADefeatedCityAndFillItsHospital) {
    // The last argument sends the commander along, who gains experience in the battle and has to
    // be back home after the second arrive.
    ASSERT_EQ(send(LIND, march(MARCH_ATTACK, city(OSKAR), {{1, 6000}}, true)), 0);
    arrive(LIND);
    EXPECT_EQ(atHome(OSKAR), 0);
    // Of Oskar's 1000 units none is left at home, but 200 of them lie wounded in the hospital
    // instead of being dead.
    EXPECT_EQ(game(OSKAR).heal_unit_list(0).number(), 200);
    EXPECT_GT(game(LIND).hero_syns().exp(), 0);
    // Read between the two calls of arrive, when the loot has left Oskar's stock but has not
    // reached Lind's.
    int64_t taken = 900000 - user(OSKAR).oil(), survivors = getTroopNumber(legs(LIND)[0]);
    EXPECT_GT(taken, 0);
    EXPECT_LT(survivors, 6000);
    arrive(LIND);
    // Three tenths of the loot are lost on the way, so 1000 taken would bring 700, rounded down.
    EXPECT_EQ(user(LIND).oil() - 900000, taken * 7 / 10);
    // 3500 of the 9500 units stayed at home during the attack.
    EXPECT_EQ(atHome(LIND), 3500 + survivors);
    EXPECT_EQ(game(LIND).hero_syns().hero_state(), HERO_IN_HOME);
    EXPECT_THAT(mails(LIND), ElementsAre(Mail::attackTriumph));
    EXPECT_THAT(mails(OSKAR), ElementsAre(Mail::defenceRouted));
}

TEST_F(Marches, ReturnWithoutBattleIfTheTargetIsShieldedOrGone) {
    const std::pair<std::function<void(server::Player&)>, int> cases[] = {
        {[](auto& target) { server::grantBuff(target, TRUCE); }, Mail::targetInTruce},
        {[this](auto& target) { server::relocateCity(*world, target); }, Mail::battleFailed},
    };
    for (const auto& [evade, mail] : cases) {
        // The truce granted in the first case would otherwise still protect Oskar in the second,
        // and the march would be refused before it could start.
        change(OSKAR, server::removeShield);
        ASSERT_EQ(send(LIND, march(MARCH_ATTACK, city(OSKAR), {{1, 6000}})), 0);
        // The target evades only after the march has left, so the check on arrival is tested and
        // not the one on sending.
        change(OSKAR, evade);
        world->advance(1000);
        EXPECT_EQ(atHome(LIND), 9500);
        EXPECT_EQ(atHome(OSKAR), 1000);
        EXPECT_EQ(mails(LIND).back(), mail);
    }
}

TEST_F(Marches, ReturnUnharmedIfTheTileHasChanged) {
    // Both places are looked up once, before anyone camps, so that the cases and their helpers
    // speak of the same tiles.
    const Place sawmill = find(TileContent::resource), meadow = find(TileContent::land);
    // Oskar's march is sped up and Lind's is not, so his camp stands after two seconds, before her
    // troops can get there.
    auto hurry = [this](int64_t userId) { ASSERT_EQ(speedUp(userId, legs(userId)[0].march_id(), FULL_SPEED_UP), 0); };
    auto camp = [&](int64_t userId, Place place) {
        ASSERT_EQ(send(userId, march(MARCH_OCCUPY, place, {{1, 100}})), 0);
        hurry(userId);
        world->advance(2);
    };
    // The player is ignored; the lambda only has this parameter so that it can run inside change.
    auto empty = [&](server::Player&) {
        auto tile = server::contentAt(*world, sawmill).tile;
        tile.set_capacity(0);
        changeResource(*world, tile);
    };
    // A case can act before Lind's march leaves and while it is under way. In the first, Oskar
    // takes the free tile ahead of her; in the second, he leaves the camp that she set out to
    // attack. The case that empties the sawmill comes last because the first needs it stocked.
    const struct {
        Place place;
        std::function<void()> before, meanwhile;
        int mail;
    } cases[] = {
        {sawmill, [] {}, [&] { camp(OSKAR, sawmill); }, Mail::battleFailed},
        {meadow, [&] { camp(OSKAR, meadow); }, [&] { recall(OSKAR, legs(OSKAR)[0].march_id()); }, Mail::battleFailed},
        {sawmill, [] {}, [&] { change(LIND, empty); }, Mail::troopsReturned},
    };
    for (const auto& [place, before, meanwhile, mail] : cases) {
        before();
        ASSERT_EQ(send(LIND, march(MARCH_OCCUPY, place, {{1, 6000}})), 0);
        meanwhile();
        arrive(LIND);
        EXPECT_EQ(mails(LIND).back(), mail);
        // Oskar may still hold the tile or may already be home. His troops must return either way,
        // because the sum below counts both armies and the next case needs him and the tile free.
        if (!legs(OSKAR).empty()) recall(OSKAR, legs(OSKAR)[0].march_id());
        world->advance(1000);
        EXPECT_EQ(atHome(LIND) + atHome(OSKAR), 9500 + 1000);
    }
}

TEST_F(Marches, AreRefusedForTheTargetsTruceBeforeOtherReasons) {
    change(VIKTOR, [](auto& target) { server::grantBuff(target, TRUCE); });
    // The 7000 units are more than Lind has, and yet the truce is the reason given.
    EXPECT_EQ(send(LIND, march(MARCH_ATTACK, city(VIKTOR), {{1, 7000}}, true)), server::targetInTruce);
    // Removes the contact center, which the player needs to start a rally.
    change(LIND, [](auto& player) { player.mutable_game()->mutable_buildings()->DeleteSubrange(8, 1); });
    // Against Viktor both the truce and the missing building forbid the rally, and the truce wins.
    // Oskar has no truce, so the same request against him reveals the second reason.
    EXPECT_EQ(send(LIND, march(MARCH_ENCAMP_RALLY, city(VIKTOR), {{1, 10}})), server::targetInTruce);
    EXPECT_EQ(send(LIND, march(MARCH_ENCAMP_RALLY, city(OSKAR), {{1, 10}})), server::noContactCenter);
}

TEST_F(Marches, StopCallingDefendersWhenTheTargetCityMoves) {
    // Viktor is not the target but an ally of it, so this counts the rallies his alliance is asked
    // to defend against, as a new sync would report them.
    auto calls = [this] { return server::fullSyncOf(*world, *world->editPlayer(VIKTOR)).alliance_data().defend_rallies_size(); };
    ASSERT_EQ(send(LIND, march(MARCH_ENCAMP_RALLY, city(OSKAR), {{1, 100}})), 0);
    EXPECT_EQ(calls(), 1);
    change(OSKAR, [this](auto& target) { server::relocateCity(*world, target); });
    EXPECT_EQ(calls(), 0);
}

TEST_F(Marches, CancelAWaitingRallyWhenItsTargetBecomesAnAlly) {
    // Moves a player into the alliance of another one, in two separate changes, so that the old
    // alliance is left before the new one is entered.
    auto join = [this](int64_t userId, int64_t ally) {
        change(userId, [&](auto& player) { server::leaveAlliance(*world, player); });
        change(userId, [&](auto& player) { server::joinAlliance(*world, player, user(ally).user_alliance_info().id()); });
    };
    ASSERT_EQ(send(LIND, march(MARCH_ENCAMP_RALLY, city(OSKAR), {{1, 100}})), 0);
    join(OSKAR, LIND);
    world->advance(1);
    EXPECT_TRUE(legs(LIND).empty());
    EXPECT_EQ(mails(LIND).back(), Mail::rallyCancelled);
    // Makes Oskar an enemy again, which the fight for the headquarters below depends on.
    join(OSKAR, VIKTOR);

    // Lind gathers a rally against the headquarters, but an ally conquers the headquarters first.
    Place headquarters = getKingDomPosition(1);
    ASSERT_EQ(send(OSKAR, march(MARCH_ATTACK, headquarters, {{1, 10}})), 0);
    arrive(OSKAR);
    ASSERT_EQ(send(NADIA, march(MARCH_ATTACK, headquarters, {{1, 5000}})), 0);
    // Stops 60 seconds before Nadia arrives. Lind's rally starts then, and the 70 seconds after it
    // take the clock 10 seconds past the conquest while the rally is still waiting.
    world->advance(double(*getEndTime(legs(NADIA)[0])) - world->now() - 60);
    ASSERT_EQ(send(LIND, march(MARCH_ENCAMP_RALLY, headquarters, {{1, 100}})), 0);
    world->advance(70);
    EXPECT_EQ(server::headquartersOf(*world, 1).allianceId, user(LIND).user_alliance_info().id());
    EXPECT_TRUE(legs(LIND).empty());
}

TEST_F(Marches, CatchUpWhenTheServerRestarts) {
    ASSERT_EQ(send(LIND, transport(NADIA, 1000)), 0);
    int64_t duration = legs(LIND)[0].duration();
    // Twice the duration covers the way there and back. Lind has no leg left only if the return is
    // counted from the moment of arrival and not from the restart.
    begin(NOON + double(2 * duration));
    world->settle();
    EXPECT_TRUE(legs(LIND).empty());
    // Of the 1000 sent, 700 arrive after the tax of three tenths, while Lind pays the full 1000.
    EXPECT_EQ(user(NADIA).wood(), 900700);
    EXPECT_EQ(user(LIND).wood(), 899000);
}

TEST_F(Marches, PayNoTaxOnARecalledTransport) {
    ASSERT_EQ(send(LIND, transport(NADIA, 1000)), 0);
    world->advance(10);
    ASSERT_EQ(recall(LIND, legs(LIND)[0].march_id()), 0);
    world->advance(100);
    // The whole load of 1000 is back. With the tax it would be 899700.
    EXPECT_EQ(user(LIND).wood(), 900000);
}

TEST_F(Marches, ReturnATransportInFullIfTheReceiverHasMoved) {
    ASSERT_EQ(send(LIND, transport(NADIA, 1000)), 0);
    change(NADIA, [this](auto& receiver) { server::relocateCity(*world, receiver); });
    world->advance(1000);
    EXPECT_EQ(user(LIND).wood(), 900000);
    // The first mail reports the sending and stays valid; the failure adds a second one.
    EXPECT_THAT(mails(LIND), ElementsAre(Mail::transportSent, Mail::transportFailed));
}

TEST_F(Marches, UniteInARallyButLeaveLateMembersBehind) {
    ASSERT_EQ(send(LIND, march(MARCH_ENCAMP_RALLY, city(VIKTOR), {{1, 6000}, {3, 2000}, {5, 1500}})), 0);
    EXPECT_EQ(send(NADIA, march(MARCH_ENCAMP_RALLY, city(VIKTOR), {{1, 1}})), server::allyRalliesAlready);
    EXPECT_EQ(send(OSKAR, joining(LIND, {{1, 1}})), server::noSuchRally);
    // With Lind's 9500 units these 9999 make up the 19499 expected below.
    ASSERT_EQ(send(NADIA, joining(LIND, {{1, 7999}, {6, 2000}})), 0);
    EXPECT_EQ(send(NADIA, joining(LIND, {{1, 1}})), server::joinedRallyAlready);
    // The rally leaves after 300 seconds. Ines sends her troops 10 seconds before that, too late
    // to reach Lind's city, so they turn back while the others depart.
    world->advance(290);
    ASSERT_EQ(send(INES, joining(LIND, {{1, 100}})), 0);
    world->advance(10);
    EXPECT_TRUE(legs(INES)[0].is_back());
    EXPECT_EQ(recall(NADIA, legs(NADIA)[0].march_id()), server::rallyHasLeft);
    EXPECT_EQ(speedUp(LIND, legs(LIND)[0].march_id(), FULL_SPEED_UP), server::cannotSpeedUp);
    // On the map the united army is one leg that carries the troops of both players. The iterator
    // is read only after the count has proved that such a leg exists.
    auto seen = server::legsInSight(*world);
    auto army = std::ranges::find(seen, MARCH_RALLY_OCCUPY, &server::Leg::march_type);
    ASSERT_EQ(std::ranges::count(seen, MARCH_RALLY_OCCUPY, &server::Leg::march_type), 1);
    EXPECT_EQ(getTroopNumber(*army), 19499);
    world->advance(1000);
    EXPECT_EQ(mails(NADIA), mails(LIND));
    EXPECT_EQ(mails(VIKTOR).size(), 1u);
    EXPECT_EQ(atHome(INES), 8000);
}

// A player who has lost all troops of a rally gets only the mail about the battle, and none about returning troops.
TEST_F(Marches, SendNoReturnMailIfARallyHasLostAllTroops) {
    ASSERT_EQ(send(OSKAR, march(MARCH_ENCAMP_RALLY, city(LIND), {{1, 100}})), 0);
    ASSERT_EQ(send(NADIA, march(MARCH_ATTACK, city(OSKAR), {{1, 6000}})), 0);
    // The rally would leave after 300 seconds, so at 250 Oskar's troops are still waiting in his
    // city and fall with it when Nadia attacks.
    world->advance(250);
    EXPECT_TRUE(legs(OSKAR).empty());
    EXPECT_THAT(mails(OSKAR), ElementsAre(Mail::defenceRouted));
}

TEST_F(Marches, LetRallyMembersButNotTheLeaderMoveTheirCity) {
    auto teleport = [this](int64_t userId) {
        server::addItem(*world->editPlayer(userId), TELEPORT, 1);
        world->commit();
        msg::TeleportMessageReq req;
        *req.mutable_pos() = server::freeLandNear(*world, city(userId)).point();
        return act(*world, userId, msg::REQUEST_TELEPORT_ID, req).result();
    };
    ASSERT_EQ(send(LIND, march(MARCH_ENCAMP_RALLY, city(VIKTOR), {{1, 10}})), 0);
    ASSERT_EQ(send(NADIA, joining(LIND, {{1, 10}})), 0);
    EXPECT_NE(teleport(NADIA), 0) << "her troops are on their way";
    // By now Nadia's troops have reached Lind's city, and the rally has not left yet. Nadia may
    // move, but Lind's city is where the rally gathers.
    world->advance(290);
    EXPECT_NE(teleport(LIND), 0);
    ASSERT_EQ(teleport(NADIA), 0);
    // Recalling the rally sends Nadia's troops back, and their way has to lead to her new city,
    // not to the place they came from.
    ASSERT_EQ(recall(LIND, legs(LIND)[0].march_id()), 0);
    EXPECT_EQ(Place(legs(NADIA)[0].dest()), city(NADIA));
}

TEST_F(Marches, LimitARallyToFiftyPlayers) {
    ASSERT_EQ(send(LIND, march(MARCH_ENCAMP_RALLY, city(VIKTOR), {{1, 10}})), 0);
    int joined = 0, result = 0;
    // Ends at the first refusal, which is not counted. The bound of 60 keeps the loop finite if no
    // refusal comes.
    for (; !result && joined < 60; joined += !result) {
        server::Player& ally = world->create();
        *ally.mutable_game()->mutable_user_info()->mutable_user_alliance_info() = user(INES).user_alliance_info();
        server::addTroops(ally, 1, 1);
        result = send(ally.game().user_info().id(), joining(LIND, {{1, 1}}));
    }
    // Lind herself is the fiftieth.
    EXPECT_EQ(joined, 49);
    EXPECT_EQ(result, server::rallyFull);
}

TEST_F(Marches, ReturnHomeWhenAMemberLeavesTheAlliance) {
    // Ines is involved in three ways: she reinforces an ally, hosts an ally's troops and leads a
    // rally with an ally in it. Her leaving has to end all three, and the totals below show that
    // each army is home in full.
    ASSERT_EQ(send(INES, march(MARCH_REINFORCE, city(LIND), {{1, 100}})), 0);
    ASSERT_EQ(send(NADIA, march(MARCH_REINFORCE, city(INES), {{1, 100}})), 0);
    ASSERT_EQ(send(INES, march(MARCH_ENCAMP_RALLY, city(VIKTOR), {{1, 100}})), 0);
    ASSERT_EQ(send(LIND, joining(INES, {{1, 100}})), 0);
    world->advance(100);
    change(INES, [this](auto& member) { server::leaveAlliance(*world, member); });
    world->advance(100);
    EXPECT_THAT((std::array{atHome(LIND), atHome(NADIA), atHome(INES)}), ElementsAre(9500, 10000, 8000));
}

TEST_F(Marches, ShowTheCurrentAllianceOfTheirOwner) {
    ASSERT_EQ(send(INES, march(MARCH_OCCUPY, find(TileContent::resource), {{1, 100}})), 0);
    arrive(INES);
    change(INES, [this](auto& member) { server::leaveAlliance(*world, member); });
    // The camp was set up while Ines had an alliance, so the leg must take the value from her
    // present state and not from the time of sending.
    EXPECT_EQ(server::legsInSight(*world).at(0).player_info().alliance_id(), 0);
}

TEST_F(Marches, AreRefusedIfTheyExceedTheSpaceForReinforcements) {
    ASSERT_EQ(send(INES, march(MARCH_REINFORCE, city(NADIA), {{1, 3000}})), 0);
    world->advance(600);
    // The 3000 units of Ines leave 2000 of the 5000 places, so one unit more is refused.
    EXPECT_EQ(send(LIND, march(MARCH_REINFORCE, city(NADIA), {{1, 2001}})), server::garrisonFull);
    EXPECT_EQ(send(LIND, march(MARCH_REINFORCE, city(NADIA), {{1, 2000}})), 0);
}

TEST_F(Marches, PreventTheDemolitionOfBuildingsTheyNeed) {
    auto demolish = [this](int posId) {
        msg::UpgradeBuildingReq req;
        req.set_pos_id(posId);
        req.set_deconstruct(true);
        return act(*world, LIND, msg::REQUEST_UPGRADE_BUILDING_ID, req).result();
    };
    constexpr int RADAR = 3, EMBASSY = 8, CONTACT_CENTER = 9;
    ASSERT_EQ(send(NADIA, march(MARCH_REINFORCE, city(LIND), {{1, 100}})), 0);
    ASSERT_EQ(send(LIND, march(MARCH_ENCAMP_RALLY, city(VIKTOR), {{1, 100}})), 0);
    for (int posId : {RADAR, EMBASSY, CONTACT_CENTER}) EXPECT_NE(demolish(posId), 0) << posId;
    // Without Nadia's troops the embassy is no longer needed and can go. The garrison then has no
    // space at all, so that even a single unit is refused.
    ASSERT_EQ(recall(NADIA, legs(NADIA)[0].march_id()), 0);
    world->advance(1);
    EXPECT_EQ(demolish(EMBASSY), 0);
    EXPECT_EQ(send(INES, march(MARCH_REINFORCE, city(LIND), {{1, 1}})), server::garrisonFull);
}

TEST_F(Marches, ConquerTheHeadquartersAndLeaveItAtTheTruce) {
    Place headquarters = getKingDomPosition(1);
    auto holders = [this] { return server::headquartersOf(*world, 1).allianceId; };
    ASSERT_EQ(send(OSKAR, march(MARCH_ATTACK, headquarters, {{1, 1000}})), 0);
    arrive(OSKAR);
    EXPECT_EQ(holders(), user(OSKAR).user_alliance_info().id());
    // After the victory the attack turns into a garrison, under a different march type.
    EXPECT_EQ(legs(OSKAR)[0].march_type(), MARCH_ENCAMP_REINFORCE);

    ASSERT_EQ(send(LIND, march(MARCH_ENCAMP_RALLY, headquarters, {{1, 6000}})), 0);
    ASSERT_EQ(send(INES, joining(LIND, {{1, 2000}})), 0);
    // The rally has left by now but not arrived, so the holders learn of it in time. Viktor's help
    // still comes too late and has to turn back when the headquarters falls.
    world->advance(3000);
    EXPECT_EQ(mails(VIKTOR).back(), Mail::headquartersAttacked) << "while there is time to help";
    ASSERT_EQ(send(VIKTOR, march(MARCH_REINFORCE, headquarters, {{1, 10}})), 0);
    arrive(LIND);
    EXPECT_EQ(holders(), user(LIND).user_alliance_info().id());
    EXPECT_TRUE(legs(OSKAR).empty());
    EXPECT_TRUE(legs(VIKTOR)[0].is_back());
    EXPECT_EQ(legs(INES)[0].march_type(), MARCH_ENCAMP_REINFORCE);

    msg::QueryReinforceCapacityReq request;
    request.set_wonder(true);
    auto hasSpace = [&] { return act(*world, LIND, msg::REQUEST_QUERY_REINFORCE_MAXNUM, request).result() == 0; };
    EXPECT_TRUE(hasSpace());
    // Ines lost troops in the battle, so the number is read here, before the truce sends the
    // garrison home. Together with the 6000 she kept there it has to give her total.
    int64_t garrison = getTroopNumber(legs(INES)[0]);
    world->advance(12 * 3600);
    EXPECT_FALSE(hasSpace());
    EXPECT_EQ(server::headquartersOf(*world, 1).phase, KingDomState::TRUCE);
    EXPECT_EQ(atHome(INES), 6000 + garrison);
    EXPECT_EQ(send(VIKTOR, march(MARCH_ATTACK, headquarters, {{1, 10}})), server::cannotAttackHeadquarters);
}

}  // namespace
