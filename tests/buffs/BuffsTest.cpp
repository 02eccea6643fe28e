/*
 * Checks how bonuses are added up, where they come from, and when they begin and end. The first
 * tests work on plain sums and on player records written as text, with no running game. The later
 * ones enter a saved game and compare client and server, whose clocks have to be moved separately.
 * The last two cover the rules for starting a purchased buff: the server's refusal of a truce and
 * the client's question before one buff replaces another.
 */
#include "server/Buffs.h"

#include "game/Buffer/BuffDataHelper.h"
#include "game/Buffer/ShopBuffHelper.h"
#include "game/BuildingsHelper/BuildingRequest.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Item/ItemRequest.h"
#include "proto/requests/Item.h"
#include "rules/Marches.h"
#include "tests/GameTest.h"

using namespace rules;
using Id = BuffDescIdConfig;

namespace {

class Buffs : public GameTest {
 protected:
    // Builds a player from protobuf text and returns the server's buffs, without a world. The sync
    // time is fixed at 1000, and the start and expiry times in the cases are chosen around it.
    BuffPool poolOf(const std::string& game) {
        server::Player player = message<server::Player>("game {" + game + "}");
        player.mutable_game()->mutable_user_info()->set_sync_time(1000);
        return server::buffsOf(player);
    }
};

TEST(BuffSums, AddTheBuffsOfAUnitClassToThoseOfAllUnits) {
    BuffSums sums;
    // Each value holds a unit class, a property and a fraction. Attack for tanks is .1 for all
    // units plus .02 for their class, which gives .12; asking for all units returns the .1 alone.
    for (BuffValue value : {BuffValue{1, 1, .1}, {3, 1, .02}, {2, 1, .05}, {3, 2, .5}}) sums.add(Id::troopAndTrapAbility, value);
    EXPECT_DOUBLE_EQ(sums.tri(Id::troopAndTrapAbility, TroopBufType::tanke, ProtoBufType::attack), .12);
    EXPECT_DOUBLE_EQ(sums.tri(Id::troopAndTrapAbility, TroopBufType::allTroop, ProtoBufType::attack), .1);
    // Here the .1 for all units is not added, only the .05 of class 2. The next line finds the .5
    // of class 3 through a kind of unit instead of its class.
    EXPECT_DOUBLE_EQ(sums.ability(5, ProtoBufType::attack), .05) << "traps against tanks";
    EXPECT_DOUBLE_EQ(sums.ability(1, ProtoBufType::defense), .5);

    // In floating point, .1 + .2 - .3 leaves about 5.6e-17. The exact comparison with 0 requires
    // that the sums remove such remainders, which could otherwise tip a later rounding.
    for (double fraction : {.1, .2, -.3}) sums.add(Id::buildingSpeed, {fraction});
    EXPECT_EQ(sums.one(Id::buildingSpeed), 0);
}

TEST_F(Buffs, ComeFromBuildingsSkillsItemsAndOtherSources) {
    // Appended to a building's text, this marks building 1 as being demolished, and its bonus of
    // .05 must drop to 0.
    const std::string demolition = "time_list { building_states { building_id: 1 state: 3 } }";
    // Left open at the duration, which each case completes. Started at 900, a duration of 101 ends
    // at 1001 and still counts at 1000, whereas 100 ends at that very second and no longer does.
    const std::string monument = "buildings { id: 1 config_id: 20 level: 21 } memorial_buffer { start_time: 900 duration: ";
    // Also left open: the cases differ only in whether the commander wears equipment 7. Owning it,
    // even with a gem, gives nothing.
    const std::string tanker = "equipment { instance_id: 7 id: 1 inner_gem_grid { gem_id: 1 } } hero_syns { ";
    // The form selects a sum by its leading numbers; its last number is the place of the value and
    // stays 0. Cases in pairs show a source at work and the same source switched off, for example
    // an expiry time of 1001 against 1000, or skills of a commander in state 2.
    const struct {
        std::string game;
        int buffId;
        BuffValue form;
        double expected;
    } cases[] = {
        {"buildings { id: 1 config_id: 13 level: 5 }", Id::researchSpeed, {0}, .05},
        {"buildings { id: 1 config_id: 13 level: 5 }" + demolition, Id::researchSpeed, {0}, 0},
        {"buildings { id: 1 config_id: 2 level: 12 }", Id::troopAndTrapAbility, {7, 1, 0}, .02},
        {"buildings { id: 1 config_id: 12 level: 7 }", Id::city, {0}, .02},
        {"buildings { id: 1 config_id: 17 level: 21 }", Id::rallyAttack, {0}, .1},
        {monument + "101 }", Id::troopAndTrapAbility, {1, 4, 0}, .21},
        {monument + "100 }", Id::troopAndTrapAbility, {1, 4, 0}, 0},
        {"user_info { tech_points: [0, 0, 2] }", Id::resProdution, {1, 0}, .03},
        {"user_info { vip_level: 1 vip_expire_time: 1001 }", Id::freeSpeedUp, {0}, 360},
        {"user_info { vip_level: 1 vip_expire_time: 1000 }", Id::freeSpeedUp, {0}, 0},
        {"user_info { kingdom_title_id: 12 }", Id::buildingSpeed, {0}, -.1},
        {"user_info { kingdom_title_id: 24 }", Id::upkeepDeduce, {1, 0}, -.5},
        {"hero_syns { skill_points: [0, 0, 10] }", Id::buildingSpeed, {0}, .4},
        {"hero_syns { skill_points: [0, 0, 10] hero_state: 2 }", Id::buildingSpeed, {0}, 0},
        {tanker + "hero_singele_equipment { instance_id: 7 } }", Id::troopAndTrapAbility, {3, 1, 0}, .02},
        {tanker + "}", Id::troopAndTrapAbility, {3, 1, 0}, 0},
        {"shop_buffers { buffer_list_id: 67 start_time: 1 }", Id::resProdution, {2, 0}, .25},
    };
    for (const auto& [game, buffId, form, expected] : cases)
        EXPECT_NEAR(poolOf(game).value(buffId, form), expected, 1e-9) << game;
}

TEST_F(Buffs, OfABuildingPauseDuringItsDemolition) {
    auto& player = enter("grown");
    constexpr int VILLA = 7;
    // The starting value includes all other sources in the saved game, so the test checks the
    // difference of .1 and not a total.
    double before = BufferController::getEffectValueByOne(Id::trainingSpeed);
    Operation::destruct(VILLA);
    advance(1);
    EXPECT_NEAR(BufferController::getEffectValueByOne(Id::trainingSpeed), before - .1, 1e-9);
    // Stopping the demolition must bring the bonus back in full, and the server must then arrive
    // at the same value as the client.
    Operation::stop();
    advance(1);
    EXPECT_NEAR(BufferController::getEffectValueByOne(Id::trainingSpeed), before, 1e-9);
    EXPECT_NEAR(server::buffsOf(player).one(Id::trainingSpeed), before, 1e-9);
}

TEST_F(Buffs, RaiseProductionExactlyUntilTheyExpire) {
    constexpr int WOOD_BOOST = 67, DAY = 86400, HOUR = 3600;
    auto& player = enter("grown");
    ItemRequest::UseItemOnlyOne(WOOD_BOOST);
    advance(1);
    double boosted = double(BuildingResDataHelper::getInCome(BUILDING_ID_WOOD));

    // One hour before the boost ends, the test empties the stock of wood on client and server. One hour after the end, it must
    // contain the wood of one boosted hour and of one plain hour.
    world.advance(DAY - HOUR - 1);
    tick(DAY - HOUR - 1);
    // Production up to now is credited before the stock is emptied. Otherwise the next call would
    // add the wood of the past 23 hours to the two that are measured.
    server::produce(player, world.now());
    player.mutable_game()->mutable_user_info()->set_wood(0);
    UserData::increaseWood(-UserData::getResources().wood);
    // Two hours in one step cross the end of the boost, so production has to be split there:
    // applying either rate to the whole span would fail.
    world.advance(2 * HOUR);
    tick(2 * HOUR);
    server::produce(player, world.now());

    double plain = double(BuildingResDataHelper::getInCome(BUILDING_ID_WOOD));
    EXPECT_LT(plain, boosted);
    // The tolerance of 2 leaves room for rounding in the separate spans.
    EXPECT_NEAR(double(UserData::getWood()), boosted + plain, 2);
    EXPECT_NEAR(double(player.game().user_info().wood()), boosted + plain, 2);
    EXPECT_TRUE(ShopBuffHelper::getBufferData().empty());
    EXPECT_TRUE(player.game().shop_buffers().empty());
}

TEST_F(Buffs, CannotBeginATruceWhileThePlayersTroopsAttack) {
    auto& player = load("grown");
    int64_t id = player.game().user_info().id();
    const std::string truce = "item_id: 76 item_num: 1 use: true";
    auto& marches = *player.mutable_game()->mutable_troop_info();
    // A new march is not on its way back by default, so it counts as an attack in progress.
    marches.add_march_info()->set_march_type(MARCH_ATTACK);
    EXPECT_EQ(ask(id, msg::REQUEST_ITEM_BUY_AND_USE, truce), 1009);
    world.editPlayer(id)->mutable_game()->mutable_troop_info()->mutable_march_info(0)->set_is_back(true);
    EXPECT_EQ(ask(id, msg::REQUEST_ITEM_BUY_AND_USE, truce), 0) << "it is on its way home";
    EXPECT_TRUE(server::hasShield(*world.editPlayer(id)));
}

TEST_F(Buffs, AskThePlayerBeforeTheyReplaceOthers) {
    const struct {
        // The fragment of the question expected when next is used while running is active; null
        // means that the item must be used without asking.
        int running, next;
        const char* question;
    } cases[] = {
        {0, 77, "新手保护状态"},          {76, 77, "已处于休战状态"}, {95, 84, "攻击增益将使反侦查"}, {86, 95, "将使防守增益"},
        {86, 85, "攻击增益将使现有防守"}, {66, 71, "生产增益"},       {96, 95, "将使7天反侦察"},      {66, 67, nullptr}};
    std::string shown;
    // The dialog handler refers to a local string, so it may only live as long as this flag is
    // true. Clearing the flag at the end keeps later tests from writing into a destroyed variable.
    auto lasts = std::make_shared<bool>(true);
    CommonDialog::show.fillWhile(lasts, [&shown](CommonDialog::Content content) { shown = content.text; });
    for (auto [running, next, question] : cases) {
        // Each case starts from an empty state, since the number of running buffs is compared
        // exactly below.
        State::unload();
        shown.clear();
        ShopBuffHelper::buyShopBuf(running, int64_t(NOON));
        bool used = false;
        // If a question appears, nobody confirms it, so the callback must not run.
        useBufferItem(next, atAnyTime([&used] { used = true; }));
        EXPECT_EQ(used, !question) << next;
        EXPECT_NE(shown.find(question ? question : ""), std::string::npos) << shown;
        ShopBuffHelper::buyShopBuf(next, int64_t(NOON));
        // A buff that asks first replaces the running one, leaving 1; items 66 and 67 go together,
        // leaving 2.
        EXPECT_EQ(ShopBuffHelper::getBufferData().size(), question ? 1u : 2u) << next;
    }
    *lasts = false;
}

}  // namespace
