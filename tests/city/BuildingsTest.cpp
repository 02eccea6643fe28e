// Building, upgrading and demolishing: what the player sees and pays, and how the server answers requests that the game
// itself would never send.
#include <map>

#include "engine/Files.h"
#include "game/Buildings/StrongHoldUpgradePanel.h"
#include "game/BuildingsHelper/BuildingRequest.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Building.h"
#include "proto/sync.pb.h"
#include "rules/Buildings.h"
#include "tests/GameTest.h"

using namespace rules;

namespace {

// Drives constructions, upgrades and demolitions through the game's own operations, then compares
// building levels and stock on the client with the server's record of the same player. The last
// test bypasses the client and sends raw requests, to check both the refusals and that they leave
// the player's data as it was. Both constants are slot numbers: the command center stands in 1,
// and 28 is an empty field on which a farm may be built.
constexpr int CENTER = 1, FREE_FIELD = 28;  // slots of a new city

class Construction : public GameTest {
 protected:
    // An empty slot gives -1, which tells it apart from a building under its first construction:
    // that one is already there, at level 0.
    static int levelAt(int posId) {
        const auto* building = BuildingDataHelper::getBuildingByPosId(posId);
        return building ? building->level() : -1;
    }
    // Hides the base method of the same name but runs it first, then compares the stock as well.
    // The array is read by resource index, so its order has to follow RES_NUM, with cash last. A
    // difference of up to 1 passes.
    void expectClientMatchesServer(server::Player& player, const char* after) {
        SCOPED_TRACE(after);
        GameTest::expectClientMatchesServer(player);
        // Has to come before the stock is read: it brings the server's production up to the
        // current time, so that both sides are compared at the same moment.
        server::produce(player, world.now());
        const auto& info = player.game().user_info();
        const int64_t stock[] = {info.gold(), info.food(), info.wood(), info.oil(), info.steel(), info.cash()};
        for (int resource = 0; resource <= RES_NUM::cash; ++resource)
            EXPECT_NEAR(double(UserData::getNumByResIndex(resource)), double(stock[resource]), 1) << "resource " << resource;
    }
};

}  // namespace

TEST_F(Construction, CostsAndBuildsTheSameOnClientAndServer) {
    auto& player = enter("new");
    int64_t wood = UserData::getWood();
    Operation::build(BUILDING_ID_FARM, FREE_FIELD);
    EXPECT_EQ(UserData::getWood(), wood - 102);
    // The wood is paid at the start, while the level stays 0 until the construction time is over.
    // Stopping now returns 51 of the 102 wood.
    EXPECT_EQ(levelAt(FREE_FIELD), 0);
    Operation::stop();
    EXPECT_EQ(UserData::getWood(), wood - 51) << "half of it comes back";
    expectClientMatchesServer(player, "a construction given up");

    Operation::build(BUILDING_ID_FARM, FREE_FIELD);
    advance(50);
    EXPECT_EQ(levelAt(FREE_FIELD), 1);
    expectClientMatchesServer(player, "a construction");
    Operation::upgradeByMoney(FREE_FIELD);
    // Checked before any time passes, because a level paid with gold must be there at once.
    EXPECT_EQ(levelAt(FREE_FIELD), 2);
    advance(1);
    expectClientMatchesServer(player, "an upgrade for gold");
    Operation::upgradeByMoney(CENTER);
    EXPECT_EQ(levelAt(CENTER), 2);
    advance(1);
    expectClientMatchesServer(player, "a new level of the city for gold");
    wood = UserData::getWood();
    Operation::upgrade(FREE_FIELD);
    int64_t cost = wood - UserData::getWood();
    Operation::stop();
    // The refund is rounded down. If the upgrade cost 103 wood, 51 would come back and the stock
    // would end (103 + 1) / 2 = 52 below its start.
    EXPECT_EQ(UserData::getWood(), wood - (cost + 1) / 2) << "half of it comes back";
    expectClientMatchesServer(player, "an upgrade given up");
    Operation::destruct(FREE_FIELD);
    advance(200);
    EXPECT_EQ(levelAt(FREE_FIELD), -1);
    expectClientMatchesServer(player, "a demolition");
}

// Both rounds start from the same account and last the same 280 seconds, long enough for the timed
// upgrade to finish. A difference between the two item lists therefore comes from the way the
// level was reached.
TEST_F(Construction, GivesTheSameRewardsForACityLevelBoughtWithGold) {
    std::vector<int> announced;
    Hooks::cityLevelUp = [&](int level) { announced.push_back(level); };
    std::map<int, int64_t> byGold, byTime;
    for (auto* items : {&byGold, &byTime}) {
        enter("new");
        items == &byGold ? Operation::upgradeByMoney(CENTER) : Operation::upgrade(CENTER);
        advance(280);
        *items = ItemData::getItemInfo();
        // Drops the first round's data, so that the second one starts afresh instead of adding to
        // it.
        State::unload();
    }
    // The hook refers to the local vector and must be gone before the test returns.
    Hooks::cityLevelUp = std::function<void(int)>();
    EXPECT_EQ(byGold, byTime);
    // One announcement of level 2 for each way; a level reported twice would add a third entry.
    EXPECT_EQ(announced, (std::vector{2, 2}));
}

// What a new city level has unlocked is shown when the player closes the dialog about that level, but not when the game closes
// all dialogs, for example at a restart.
TEST_F(Construction, ShowsWhatIsNewOnlyIfThePlayerClosesTheLevelDialog) {
    enter("new");
    CCSceneManager::show(engine::make<engine::Node>(), MAIN_SCENE);
    UIViewLayer::open<StrongHoldUpgradePanel>(3);
    CCDialogManager::clearupAll();
    // Gives the guide time to open, so that its absence afterwards means something.
    advance(1);
    EXPECT_FALSE(CCDialogManager::checkExsit("cityUpgradeGuide"));
    UIViewLayer::open<StrongHoldUpgradePanel>(3);
    // Clicks the dialog's own button, as a player would, in contrast to clearupAll above. The cast
    // to a reference throws if the node is not a button.
    dynamic_cast<engine::Button&>(*Screen::find("StrongHoldUpgradePanel/okBtn")).click();
    advance(1);
    EXPECT_TRUE(CCDialogManager::checkExsit("cityUpgradeGuide"));
    CCDialogManager::clearup();
    // Leaves the main scene, so that a later test does not start in it.
    CCSceneManager::show(engine::make<engine::Node>(), LOADING_SCENE);
}

// The three operations share one request type, so one prepared answer serves them all: it reports
// success but carries no building. The client must then leave stock and level alone and ask for a
// full sync, once per operation.
TEST_F(Construction, ResyncsAtNoCostIfAnAnswerLacksTheBuilding) {
    enter("new");
    int synced = 0;
    auto before = std::exchange(RequestHelper::syncGameData, {});
    RequestHelper::syncGameData = [&] { ++synced; };
    MockRequestController::respond(msg::REQUEST_UPGRADE_BUILDING_ID,
                                   [](auto&) { return message<msg::UpgradeBuildingResp>("result: 0"); });
    auto stock = UserData::getResources();
    Operation::upgrade(CENTER);
    Operation::upgradeByMoney(CENTER);
    Operation::destruct(FREE_FIELD);
    RequestHelper::syncGameData = before;
    EXPECT_EQ(UserData::getResources(), stock);
    EXPECT_EQ(levelAt(CENTER), 1);
    EXPECT_EQ(synced, 3);
}

TEST_F(Construction, IsRefusedOnWrongSlotsAndWithoutRequirements) {
    const auto& player = load("new");
    int64_t id = player.game().user_info().id();
    // A refusal must not change anything, so the whole serialized game is compared after each
    // request, not just the result code.
    const std::string before = player.game().SerializeAsString();
    const std::tuple<const char*, const char*, int> cases[] = {
        {"a farm in the city", "build_config_id: 3 pos_id: 3", server::badRequest},
        {"a second radar", "build_config_id: 12 pos_id: 3", server::badRequest},
        {"a second command center", "build_config_id: 1 pos_id: 3", server::badRequest},
        {"a tile of a larger city", "build_config_id: 3 pos_id: 40", server::badRequest},
        {"no such tile", "build_config_id: 3 pos_id: 999", server::badRequest},
        {"a factory where one stands", "build_id: 0 build_config_id: 9 pos_id: 4", 303},
        {"no such building", "build_config_id: 77 pos_id: 28", server::badRequest},
        {"an embassy without its oil wells", "build_config_id: 16 pos_id: 3", server::requirementsMissing},
        {"a new building at once", "build_config_id: 3 pos_id: 28 instant: true", server::badRequest},
        {"the command center in ruins", "pos_id: 1 deconstruct: true", server::badRequest},
        {"nothing in ruins", "pos_id: 28 deconstruct: true", server::badRequest},
    };
    for (auto& [what, request, result] : cases) {
        EXPECT_EQ(ask(id, msg::REQUEST_UPGRADE_BUILDING_ID, request), result) << what;
        EXPECT_EQ(player.game().SerializeAsString(), before) << what;
    }
    EXPECT_EQ(ask(id, msg::REQUEST_UPGRADE_BUILDING_ID, "pos_id: 4"), server::requirementsMissing) << "no oil well of level 2";
    // The order matters: this accepted upgrade is still running when the next request arrives,
    // which is why that one is refused although it concerns another slot and asks for an instant
    // upgrade.
    EXPECT_EQ(ask(id, msg::REQUEST_UPGRADE_BUILDING_ID, "pos_id: 1"), server::done);
    EXPECT_EQ(ask(id, msg::REQUEST_UPGRADE_BUILDING_ID, "pos_id: 2 instant: true"), server::jobRuns);

    id = load("grown").game().user_info().id();
    EXPECT_EQ(ask(id, msg::REQUEST_UPGRADE_BUILDING_ID, "pos_id: 17 deconstruct: true"), server::badRequest)
        << "it holds wounded";
    EXPECT_EQ(ask(id, msg::REQUEST_UPGRADE_BUILDING_ID, "pos_id: 4 deconstruct: true"), server::done) << "one factory of three";
}
