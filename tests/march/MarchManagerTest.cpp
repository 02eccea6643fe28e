// How the client applies pushes about marches, even if they come late or twice, or if a sync contains the same marches.
#include "engine/Stage.h"
#include "game/Buffer/ShopBuffHelper.h"
#include "game/Core/CCSceneManager.h"
#include "game/Data/CommaderData.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Map/GameMapScene.h"
#include "game/March/MarchTroopManager.h"
#include "game/Prison/PrisonHelper.h"
#include "proto/map.pb.h"
#include "proto/prison.pb.h"
#include "proto/requests/March.h"
#include "server/Buffs.h"
#include "server/Map.h"
#include "tests/GameTest.h"

using MarchTroopManager::MyTroops;

namespace {

// Runs client and server in one process. The client's data comes from a full sync of `player`.
// Pushes made by hand go straight to the client and leave the server's world as it was, while
// ask() acts on the server.
class MarchManager : public GameTest {
 protected:
    static constexpr int64_t TANKS = 6000, VIKTOR = 1048703;
    MarchManager() : player(enter("march/front")) { LoadFunction::run(server::fullSyncOf(world, player)); }

    // Returns the player's march on its way out or home, `age` seconds after it set off. `rest` contains further fields as text.
    static msg::MarchInfo leg(int64_t id, int64_t age, const std::string& rest) {
        // The march takes 60 seconds, so an `age` above 60 means that it has already arrived. The
        // ids and the start time are set after parsing and thus win over `rest`.
        auto record = message<msg::MarchInfo>("duration: 60 src { d: 1 x: 60 y: 250 } dest { d: 1 x: 70 y: 250 } " + rest);
        record.set_user_id(UserData::getUserId());
        record.set_march_id(id);
        record.set_start_time(int64_t(NOON) - age);
        return record;
    }
    static void pushMarch(const msg::MarchInfo& leg) {
        msg::UserNotifyMessageResp push;
        *push.add_my_march() = leg;
        RequestNotifyManager::onUserPush(push);
    }
    static void pushEnd(const msg::MarchInfo& leg) {
        msg::UserNotifyMessageResp push;
        *push.add_lose_march() = leg;
        RequestNotifyManager::onUserPush(push);
    }
    // Passes the same sync to both steps, first to GameData and then to the loading functions,
    // whose second argument sets this apart from the first load in the constructor.
    void resync() {
        auto all = server::fullSyncOf(world, player);
        GameData::resync(all);
        LoadFunction::run(all, true);
    }
    static int64_t tanksAtHome() { return TroopTrapData::getOwnTroopNum(1); }

    server::Player& player;
};

// Takes 1000 of the 6000 tanks and hero 2. The space at the end lets tests append further fields.
const std::string ATTACK = "march_type: 8 troop_info { hero_id: 2 troop_types: 1 troops_num: 1000 } ";

// No map is loaded, so the client cannot see that the targets have changed: the server must refuse.
TEST_F(MarchManager, SendsNoTroopsIfTheTargetIsNotAtItsPlace) {
    // The shield is there to see whether a refused attack costs it. The client learns of it
    // through the resync.
    server::grantBuff(player, 76);
    world.commit();
    resync();
    ASSERT_TRUE(ShopBuffHelper::hasShieldBuff());
    // Walks along x from the player's city to the first empty tile, where no troops of Viktor can
    // be.
    rules::Place tile = player.game().user_info().position();
    while (server::contentAt(world, tile).kind != server::TileContent::land) ++tile.x;
    const auto& ally = world.findPlayer(1048701)->game().user_info();
    // The first target is empty land; the other two name Nadia's place but a different owner. The
    // expected target travels with the request, which lets the server notice the mismatch.
    const std::pair<MarchTarget, int> cases[] = {{{MarchTarget::troops, tile, VIKTOR}, 0},
                                                 {{MarchTarget::city, ally.position(), 1048702}, 4},
                                                 {{MarchTarget::city, ally.position(), VIKTOR}, 2}};
    for (const auto& [target, marchType] : cases) {
        auto req = message<msg::DispatchTroopReq>("troop_info { troop_types: 1 troops_num: 10 }");
        req.set_march_type(marchType);
        // The callback must not run, since it would mean that the march was accepted.
        MarchTroopManager::dispatchTroop(target, req, {}, atAnyTime([] { FAIL(); }));
    }
    EXPECT_EQ(player.game().troop_info().march_info_size(), 0);
    EXPECT_TRUE(ShopBuffHelper::hasShieldBuff());
}

TEST_F(MarchManager, AppliesPushesAboutMarchesThatHaveEnded) {
    // The march arrived 140 seconds ago, but its troops are not home, so 1000 tanks stay deducted.
    pushMarch(leg(1, 200, ATTACK));
    EXPECT_EQ(tanksAtHome(), TANKS - 1000);
    // This return ended 40 seconds ago and is settled at once: tanks, hero and cargo come home and
    // neither march remains. Of 2000 oil the tax of 0.1 takes 200, so 1800 are added.
    pushMarch(leg(2, 100, ATTACK + "is_back: true resource_info { resource_type: 3 resource_num: 2000 tax: 0.1 }"));
    EXPECT_EQ(tanksAtHome(), TANKS);
    EXPECT_EQ(UserData::getOil(), 901800);
    EXPECT_TRUE(CommaderData::heroIsInHome());
    EXPECT_TRUE(MyTroops().empty());
}

TEST_F(MarchManager, ReturnsTroopsOnceIfTimerAndPushBothEndAMarch) {
    pushMarch(leg(1, 100, ATTACK));
    // With 58 of 60 seconds gone, the timer ends this march during advance(3), before the push
    // that ends it arrives.
    auto home = leg(2, 58, ATTACK + "is_back: true");
    pushMarch(home);
    // The repeated push must not count the march a second time. In the end there are 6000 tanks
    // again, not 7000.
    pushMarch(home);
    EXPECT_TRUE(CommaderData::heroIsMarch());
    advance(3);
    pushEnd(home);
    EXPECT_EQ(tanksAtHome(), TANKS);
}

TEST_F(MarchManager, KeepsACommanderCapturedWhenTheArmyReturns) {
    pushMarch(leg(1, 100, ATTACK));
    pushMarch(leg(2, 58, ATTACK + "is_back: true"));
    // The capture becomes known while the army is still 2 seconds from home. The arrival has to
    // return the tanks without setting the hero back to being at home.
    RequestNotifyManager::onUserPush(message<msg::UserNotifyMessageResp>("hero_info { hero_id: 2 hero_state: 2 }"));
    advance(3);
    EXPECT_EQ(tanksAtHome(), TANKS);
    EXPECT_TRUE(CommaderData::heroIsCaught());
}

TEST_F(MarchManager, KeepsTroopCountsAndShowsNoToastOnAResync) {
    ASSERT_EQ(ask(UserData::getUserId(), msg::REQUEST_MATCH_ATTACK_ID,
                  "march_type: 4 dest { d: 1 x: 63 y: 250 } troop_info { troop_types: 1 troops_num: 1000 }"),
              0);
    // The client already knows this march from a push. Deducting it again would leave 4000 tanks
    // at home, and treating it as news would show a toast.
    resync();
    EXPECT_EQ(toasts(), "");
    EXPECT_EQ(tanksAtHome(), TANKS - 1000);
    EXPECT_EQ(TroopTrapData::getMapTroopNum(), 1000);
    advance(40);
    EXPECT_EQ(toasts(), "派往Nadia Reyes的部队已经到达目的地\n");
}

TEST_F(MarchManager, AnnouncesNoReturnIfAllTroopsHaveDied) {
    auto march = [this](int64_t id, const std::string& troops) {
        return ask(id, msg::REQUEST_MATCH_ATTACK_ID, "march_type: " + troops);
    };
    ASSERT_EQ(march(UserData::getUserId(), "4 dest { d: 1 x: 63 y: 250 } troop_info { troop_types: 1 troops_num: 1 }"), 0);
    advance(40);
    // Called for its effect: it discards the toast about the arrival, so that the last check sees
    // just what follows the attack.
    toasts();
    ASSERT_EQ(march(VIKTOR, "8 dest { d: 1 x: 63 y: 250 } troop_info { troop_types: 6 troops_num: 9000 }"), 0);
    // The single unit dies against 9000, so nobody marches home. The mail about the battle is the
    // one thing announced.
    advance(100);
    EXPECT_EQ(player.game().troop_info().march_info_size(), 0);
    EXPECT_EQ(toasts(), "收到一封邮件\n");
}

TEST_F(MarchManager, KeepsAReturnPushedBeforeTheAnswerToTheRecall) {
    auto out = leg(1, 0, ATTACK), home = leg(1, 0, ATTACK + "is_back: true");
    // The push is handled inside the responder, before the answer exists. When the empty answer
    // arrives, the client already holds the return under the same id 1 and must not drop it as the
    // recalled march.
    MockRequestController::respond(msg::REQUEST_MATCH_RECALL_ID, [&](auto&) {
        pushMarch(home);
        return msg::MarchTroopResp();
    });
    pushMarch(out);
    MarchTroopManager::recallTroop(keyOf(out));
    ASSERT_EQ(MyTroops().size(), 1u);
    EXPECT_EQ(tanksAtHome(), TANKS - 1000);
}

TEST_F(MarchManager, KeepsAReturnThatSharesItsIdWithTheEndedMarch) {
    // The outbound march was sped up by 20 seconds. The return starts afresh, so 60 seconds are
    // left below and not 40.
    pushMarch(leg(1, 0, ATTACK + "speed_up: 20"));
    msg::UserNotifyMessageResp push;
    *push.add_my_march() = leg(1, 0, ATTACK + "is_back: true");
    *push.add_lose_march() = leg(1, 0, ATTACK);
    // One push both adds and ends a march with id 1. The ended record lacks is_back, which tells
    // it from the return that has to stay.
    RequestNotifyManager::onUserPush(push);
    ASSERT_EQ(MyTroops().size(), 1u);
    EXPECT_EQ(MyTroops()[0]->getLeftTime()->seconds, 60);
    EXPECT_EQ(tanksAtHome(), TANKS - 1000);
}

// Ines's city at 60, 254 hosts Nadia's troops twice: one group waits for Ines's rally, the other
// reinforces the city against Viktor's rally. Oskar's attack there kills some of both, and the
// client must show the space they leave.
TEST_F(MarchManager, FreesRallyAndGarrisonSpaceWhenWaitingTroopsDie) {
    constexpr int64_t NADIA = 1048701, INES = 1048702, VIKTOR = 1048703, OSKAR = 1048704;
    auto send = [this](int64_t from, const std::string& march, int kind, int num) {
        auto troops = fillText(" troop_info { troop_types: %d troops_num: %d }", kind, num);
        EXPECT_EQ(ask(from, msg::REQUEST_MATCH_ATTACK_ID, march + troops), 0);
    };
    send(INES, "march_type: 12 rally_time: 3600 dest { d: 1 x: 57 y: 248 }", 1, 4000);
    send(NADIA, "march_type: 6 rally_id: 1048702 dest { d: 1 x: 60 y: 254 }", 1, 4000);
    send(VIKTOR, "march_type: 12 rally_time: 3600 dest { d: 1 x: 60 y: 254 }", 1, 10);
    send(NADIA, "march_type: 4 dest { d: 1 x: 60 y: 254 }", 6, 1000);
    // Nadia's troops have to arrive before the capacities are read, so that they are among those
    // waiting when Oskar attacks.
    advance(120);
    auto capacities = [] {
        return std::pair(RallyDataHelper::rallies().getRallyCapacityById(INES),
                         RallyDataHelper::defendRallies().getRallyCapacityById(VIKTOR));
    };
    auto [inRally, inGarrison] = capacities();
    send(OSKAR, "march_type: 8 dest { d: 1 x: 60 y: 254 }", 1, 1000);
    advance(120);
    // Compares with greater-than, since the exact losses depend on the battle.
    EXPECT_GT(capacities().first, inRally);
    EXPECT_GT(capacities().second, inGarrison);
}

TEST_F(MarchManager, UpdatesTheRemainingGatheringTimeFromAPush) {
    auto gathering = leg(1, 0, "march_type: 10 collect_info { max_gather_num: 1000 gather_speed: 3 }");
    // 1000 units at 3 per second take 333.3 seconds, so gathering is all but finished when the
    // first push arrives.
    gathering.mutable_collect_info()->set_gather_time(int64_t(NOON) - 333);
    pushMarch(gathering);
    platform::Clock::advance(2);
    gathering.mutable_collect_info()->set_gather_time(int64_t(NOON));
    pushMarch(gathering);
    ASSERT_EQ(MyTroops().size(), 1u);
    // The second push moves the start to noon, 2 seconds ago. 333.3 - 2 leaves 331.3 seconds,
    // which are shown as 332.
    EXPECT_EQ(MyTroops()[0]->getLeftTime()->seconds, 332);
}

TEST_F(MarchManager, KeepsMarchFieldsThatAPushOmits) {
    pushMarch(leg(1, 0, ATTACK));
    msg::UserNotifyMessageResp push;
    // Contains neither start time, duration nor destination. These must survive from the first
    // push, or the 40 seconds left (60 - 20) and the destination would be lost.
    auto& faster = *push.add_modified_march();
    faster.set_user_id(UserData::getUserId());
    faster.set_march_id(1);
    faster.set_march_type(8);
    faster.set_speed_up(20);
    faster.mutable_troop_info()->add_troop_types(1);
    faster.mutable_troop_info()->add_troops_num(900);
    RequestNotifyManager::onUserPush(push);
    ASSERT_EQ(MyTroops().size(), 1u);
    EXPECT_EQ(MyTroops()[0]->getLeftTime()->seconds, 40);
    EXPECT_EQ(MyTroops()[0]->getDest().x(), 70);
    // Merging the messages as protobuf does would append to the list and give 1900 troops.
    EXPECT_EQ(MyTroops()[0]->getTroopNumber(), 900) << "a push contains whole lists";
}

TEST_F(MarchManager, TreatsAPrisonerAsArrivedIfTheEscortIsGone) {
    auto home = leg(1, 0, ATTACK + "is_back: true");
    pushMarch(home);
    auto push = message<msg::UserNotifyMessageResp>("prison_hero { player_id: 5 status: 1 march_id: 1 city_level: 20 }");
    // Execution lies 900 seconds ahead, so the phase checked below does not come from the time
    // running out.
    push.mutable_prison_hero(0)->set_to_execute_time(int64_t(NOON) + 900);
    push.mutable_prison_hero(0)->set_to_release_time(int64_t(NOON) + 1800);
    RequestNotifyManager::onUserPush(push);
    tick(1);
    // While the escort marches, the time left is that of the march: 60 seconds less the one that
    // passed.
    EXPECT_EQ(PrisonHelper::getLeftTime(*PrisonHelper::getPrisoner(5)).seconds, 59);
    pushMarch(leg(2, 0, "march_type: 7 is_back: true"));
    for (int64_t marchId : {99, 2}) {  // march 99 does not exist, and march 2 escorts no prisoner: it belongs to a rally
        push.mutable_prison_hero(0)->set_march_id(marchId);
        RequestNotifyManager::onUserPush(push);
        tick(1);
        EXPECT_EQ(PrisonHelper::getLeftTime(*PrisonHelper::getPrisoner(5)).phase, PrisonHelper::Phase::awaitsExecution);
    }
}

TEST_F(MarchManager, DistinguishesMarchesOfTwoPlayersWithTheSameId) {
    // Marches of other players reach the client through map pushes, so this test needs a map
    // scene, shown after the main scene.
    engine::Stage::get().resize(960, 1600);
    CCSceneManager::show(engine::make<engine::Node>(), MAIN_SCENE);
    CCSceneManager::show(GameMapScene::make(nullptr), MAP_SCENE);
    auto mine = leg(7, 0, ATTACK), theirs = mine;
    theirs.set_user_id(1048701);
    pushMarch(mine);
    msg::NotifyMessageResp push;
    *push.add_march_infos() = theirs;
    RequestNotifyManager::onMapPush(push);
    EXPECT_TRUE(MarchTroopManager::getTroopByKey(keyOf(theirs)));

    push.Clear();
    // The report and the end of the other march come in one push, and both carry id 7. The client
    // has to tell them from the player's own march by the user id, or it would remove that or
    // change its 1000 troops.
    auto& fight = *push.add_battle_reports();
    fight.set_attacker_id(theirs.user_id());
    fight.set_march_id(7);
    fight.set_march_type(8);
    fight.set_battle_time(int64_t(NOON));
    fight.set_d(1);
    *push.add_lose_march_infos() = theirs;
    RequestNotifyManager::onMapPush(push);
    EXPECT_FALSE(MarchTroopManager::getTroopByKey(keyOf(theirs)));
    ASSERT_EQ(MyTroops().size(), 1u);
    EXPECT_EQ(MyTroops()[0]->getTroopNumber(), 1000);
    // Scenes outlive the fixture, so the map is closed and replaced before the next test.
    GameMapScene::close();
    CCSceneManager::show(engine::make<engine::Node>(), LOADING_SCENE);
}

TEST_F(MarchManager, IgnoresMarchesOfUnknownTypeOrDestination) {
    pushMarch(leg(1, 0, "march_type: 55 troop_info { troop_types: 1 troops_num: 1000 }"));
    auto lost = leg(2, 0, "march_type: 8 troop_info { troop_types: 1 troops_num: 1000 }");
    // Set afterwards because leg() fills in a valid destination itself. This x is far outside any
    // kingdom.
    lost.mutable_dest()->set_x(1'000'000'000);
    pushMarch(lost);
    EXPECT_TRUE(MyTroops().empty());
    // Ignored marches must not be deducted either, so all 6000 tanks are still at home.
    EXPECT_EQ(tanksAtHome(), TANKS);
}

}  // namespace
