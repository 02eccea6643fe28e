// The data that the client stores about the player. Most tests load a prepared player, change something, and check
// the result.

#include <climits>
#include <set>

#include "game/Buildings/TechHelper.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/AltarData.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Data/ChatTokenData.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/EventData.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/NewbieGuide.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/TaskData.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserDevice.h"
#include "game/Data/UserRewards.h"
#include "game/Data/UserVip.h"
#include "game/Data/VIPHelper.h"
#include "game/Data/VitalityHelper.h"
#include "proto/building.pb.h"
#include "proto/hero.pb.h"
#include "proto/requests/Event.h"
#include "proto/sync.pb.h"
#include "rules/CityTables.h"
#include "rules/Commander.h"
#include "rules/Equipment.h"
#include "server/Economy.h"
#include "server/Map.h"
#include "tests/GameTest.h"

using namespace rules;

namespace {

// The client's data outlives a single call to enter or load, so a test can load a second record
// over the first. The reference that enter returns is the server's record, which lets tests
// compare both sides. The alias gives the check of the prepared players a suite name of its own.
class ClientData : public GameTest {};
using PreparedPlayers = ClientData;

// Returns 0 if the player has no such building, so that a missing building fails every requirement
// of at least level 1.
int64_t highestLevelOf(const server::Player& player, int kind) {
    int64_t level = 0;
    for (auto& building : player.game().buildings())
        if (building.config_id() == kind) level = std::max<int64_t>(level, building.level());
    return level;
}

}  // namespace

// Scenarios start with these prepared players, so their data must be possible in the game.
TEST_F(PreparedPlayers, ObeyTheRulesOfTheGame) {
    // The path is relative, so the tests must run in the directory that contains "tests".
    for (auto& file : std::filesystem::directory_iterator("tests/players")) {
        if (file.is_directory()) continue;
        SCOPED_TRACE(file.path().stem().string());
        const server::Player& player = load(file.path().stem());
        const auto& game = player.game();
        std::set<int> tiles, kinds;
        for (auto& building : game.buildings()) {
            int kind = building.config_id();
            SCOPED_TRACE(buildingList.at(kind).buildingEnName + " on tile " + std::to_string(building.pos_id()));
            // insert reports false if the tile is already in the set, which means that two
            // buildings share it.
            EXPECT_TRUE(tiles.insert(building.pos_id()).second) << "taken";
            // The insertion comes first in the condition, so every kind is recorded, whether it is
            // unique or not.
            EXPECT_TRUE(kinds.insert(kind).second || !buildingList.at(kind).isUnique) << "a second one";
            const CitySlot& slot = TilePosId.at(building.pos_id());
            // The kinds from BUILDING_ID_FARM to BUILDING_ID_GOLDEN are the resource buildings
            // outside the walls. This relies on their ids being consecutive.
            EXPECT_EQ(slot.buildType, kind >= BUILDING_ID_FARM && kind <= BUILDING_ID_GOLDEN ? "RURAL" : "URBAN");
            // A slot opens at a certain level of the stronghold, so a building in it proves that
            // this level was reached.
            EXPECT_LE(slot.unlock, highestLevelOf(player, BUILDING_ID_STRONG_HOLD));
            EXPECT_TRUE(enoughBuildingLv(kind, building.level(), [&](int other) { return highestLevelOf(player, other); }));
        }
        // An unlockTech of 0 means that the unit needs no research. Research ids start at 1 but
        // the list at 0, hence the - 1. The size is checked first, because a player's list may be
        // shorter than the id.
        auto researched = [&](const UnitKind& unit) {
            return !unit.unlockTech ||
                   (unit.unlockTech <= game.user_info().tech_points_size() && game.user_info().tech_points(unit.unlockTech - 1));
        };
        for (auto& troop : game.user_info().troops())
            EXPECT_TRUE(researched(troopConfig.at(troop.troop_type()))) << troop.troop_type();
        for (auto& trap : game.user_info().traps()) EXPECT_TRUE(researched(trapConfig.at(trap.trap_type()))) << trap.trap_type();

        // Free and spent points together must be exactly what all levels up to the current one
        // have granted, including level 1.
        int points = game.hero_syns().free_skill_point(), earned = 0;
        for (int spent : game.hero_syns().skill_points()) points += spent;
        for (int level = 1; level <= game.hero_syns().level(); ++level) earned += playerExp.at(level).skillPoints;
        EXPECT_EQ(points, earned) << "skill points";
        for (auto& worn : game.hero_syns().hero_singele_equipment()) {
            auto piece = std::find_if(game.equipment().begin(), game.equipment().end(),
                                      [&](auto& p) { return p.instance_id() == worn.instance_id(); });
            // Must be an ASSERT, because the next lines dereference the iterator.
            ASSERT_NE(piece, game.equipment().end()) << "the commander wears a piece that the player does not own";
            EXPECT_LE(equipment.at(piece->id()).equipLevel, game.hero_syns().level());
            // Slots from 5 upwards all take pieces of type 5, so the commander can wear several of
            // that type.
            EXPECT_EQ(equipment.at(piece->id()).equipType, std::min(worn.index(), 5)) << "slot " << worn.index();
        }
    }
}

TEST_F(ClientData, AddsWhatANewCityProducesAndSubtractsUpkeep) {
    server::Player& player = enter("new");
    EXPECT_FALSE(UserData::checkUserNameValid()) << "the player has not chosen a name yet";
    EXPECT_EQ(NewbieGuideStep, END_GUIDE_ID);
    EXPECT_EQ(UserData::getGold(), 200);
    EXPECT_EQ(TroopTrapData::getHomeTroopNum(), 400);
    EXPECT_GT(UserData::getPower(), 0);
    EXPECT_EQ(BuildingDataHelper::getCCLevel(), 1);
    EXPECT_EQ(BuildingDataHelper::getBattleTroopNum(), 1);
    EXPECT_EQ(BuildingDataHelper::getMaxSendTroopNum(), 2000);

    // In an hour, a farm of level 5 yields 750 food, and 400 units eat 400. The wood stays the same, because there is no
    // sawmill.
    EXPECT_EQ(BuildingResDataHelper::getInCome(BUILDING_ID_FARM), 750);
    // The stock of 20000 grows by 750 - 400 = 350.
    advance(3600);
    EXPECT_EQ(UserData::getFood(), 20350);
    EXPECT_EQ(UserData::getWood(), 20000);
    // The server's record holds the stock of an earlier time until produce brings it up to now.
    server::produce(player, world.now());
    EXPECT_EQ(player.game().user_info().food(), 20350) << "the server computes the same";

    // A sync with older data adds what the city has produced since then.
    auto record = player.game();
    // Only the client's clock moves, so the copied record is two hours old when it arrives. Two
    // hours yield 2 * 350 = 700 food.
    platform::Clock::advance(7200);
    GameData::resync(record);
    EXPECT_EQ(UserData::getFood(), 20350 + 700);
}

TEST_F(ClientData, UsesTheFirstPortraitIfNoneIsChosen) {
    EXPECT_EQ(server::playerInfo(world, enter("new")).icon_id(), 1);
    EXPECT_EQ(UserData::getUserIconId(), 1);
    auto face = engine::make<engine::Sprite>();
    UsePlatformIconIfBind(UserData::getUserId(), 0, *face);  // 0: no portrait chosen, as in old posts and mails
    EXPECT_EQ(face->picture().source, engine::Sheets::picture("playerAvator_1_s.png").source);
}

TEST_F(ClientData, ComputesTheSameResourcesAsTheServer) {
    server::Player& player = enter("grown");
    // The odd 17 seconds make sure that both sides also treat fractions of an hour in the same
    // way.
    advance(5 * 3600 + 17);
    server::produce(player, world.now());
    const auto& there = player.game().user_info();
    const auto& here = UserData::info();
    // Comparing tuples checks all six resources at once and prints all of them if one differs.
    EXPECT_EQ(std::make_tuple(here.food(), here.wood(), here.oil(), here.steel(), here.cash(), here.gold()),
              std::make_tuple(there.food(), there.wood(), there.oil(), there.steel(), there.cash(), there.gold()));
    // Without this check, both sides could agree on an army that has eaten everything.
    EXPECT_GT(here.food(), 900000) << "the farms feed the army";
    // The stored power is changed step by step, while the right side is calculated anew from its
    // five parts. They differ if some change forgets to update the power.
    EXPECT_EQ(UserData::getPower(), BuildingDataHelper::getBuildingPower() + TroopTrapData::getTroopPower() +
                                        TroopTrapData::getTrapPower() + CommaderData::getCommanderPower() +
                                        TechHelper::getTechPower());
}

TEST_F(ClientData, StopsProductionAtFullStorageAndNeverOverflows) {
    enter("new");
    // 20000 + 17000 + 350 gives the 37350 below. Another hour would lead to 37700, but production
    // stops at the capacity of 37500.
    UserData::increaseFood(17000);
    advance(3600);
    EXPECT_EQ(UserData::getFood(), 37350);
    advance(3600);
    EXPECT_EQ(UserData::getFood(), 37500) << "the barns are full";
    UserData::increaseFood(5000);
    advance(10);
    EXPECT_EQ(UserData::getFood(), 42500) << "a gift is not cut down";

    // Takes more than the 42500 in stock, and the result must not be negative.
    UserData::increaseFood(-50000);
    EXPECT_EQ(UserData::getFood(), 0);
    // Takes 500 more than there is. The shortfall has to be remembered: if the stock were simply
    // cut off at 0, giving back 20500 would leave the player with 500 too much.
    UserData::increaseWood(-20500);
    UserData::increaseWood(20500);
    EXPECT_EQ(UserData::getWood(), 20000) << "a failed request gives back what it took";

    // The player already has 200 gold, so a plain addition would overflow. The sum has to stop at
    // the largest value.
    UserData::increaseGold(INT64_MAX);
    UserData::increasePower(INT64_MAX);
    // This number does not fit into 64 bits, and converting such a double to an integer is
    // undefined in C++. It must be limited before the conversion.
    UserData::increaseCash(1e300);
    EXPECT_EQ(UserData::getGold(), INT64_MAX);
    EXPECT_EQ(UserData::getPower(), INT64_MAX);
    EXPECT_EQ(UserData::getCash(), INT64_MAX);
    EXPECT_EQ(UserData::info().cash(), INT64_MAX);
    // There is no resource 7, so nothing may change. Likewise, an unknown name yields the amount
    // 0.
    UserData::increaseResource(7, 100);
    EXPECT_EQ(UserData::getIndexAndNumByResName("stone").num, 0);
    EXPECT_EQ(UserData::getIndexAndNumByResName("wood").code, RES_NUM::wood);
}

TEST_F(ClientData, ClearsItemsAndTroopsThatAResyncOmits) {
    enter("grown");
    // The next two values do not come from the player's record. The resync has to clear the number
    // of prisoners but keep the duration of the blessing.
    NotifyModifyNum::setPrisionNum(3);
    AltarData::increaseDuration(3600);
    EXPECT_GT(ItemData::getItemNumber(54), 0);
    EXPECT_GT(HospitalDataHelper::getWoundedNum(), 0);

    msg::SyncDateResp newPlayer = load("new").game();
    // An empty list in a full sync means that the player has none, not that nothing has changed.
    // Otherwise, items of the previous player would remain.
    newPlayer.clear_items();
    GameData::resync(newPlayer);
    EXPECT_EQ(ItemData::getItemNumber(54), 0);
    EXPECT_EQ(HospitalDataHelper::getWoundedNum(), 0);
    EXPECT_EQ(TroopTrapData::getOwnTroopNum(5), 0);
    EXPECT_EQ(TroopTrapData::getTotalTrapNum(), 0);
    EXPECT_TRUE(EquipMaterialGemHelper::getEquipment().empty());
    EXPECT_EQ(EquipMaterialGemHelper::getGemsNumber(), 0);
    EXPECT_EQ(NotifyModifyNum::getPrisionNum(), 0);
    EXPECT_TRUE(UserAllianceData::notJoinAllianceYet());
    EXPECT_EQ(BuildingDataHelper::all().size(), size_t(newPlayer.buildings_size()));
    EXPECT_EQ(AltarData::getDuration(), 3600) << "the server sends only new blessings";
}

TEST_F(ClientData, KeepsCommanderAndQuestsThatAResyncOmits) {
    // A copy, so that clearing fields below leaves the server's own record as it is.
    auto player = enter("grown").game();
    auto claimable = TaskData::getGrowToFinishTask();
    // Unlike items and troops, a missing commander or quest list means "unchanged", so the old
    // data must survive.
    player.clear_hero_syns();
    player.clear_quest_info();
    GameData::resync(player);
    EXPECT_GT(CommaderData::getLevel(), 1);
    EXPECT_EQ(TaskData::getGrowToFinishTask(), claimable);
}

TEST_F(ClientData, FindsFreeSlotsAndAppliesCostsOfBuildings) {
    enter("grown");
    using namespace BuildingDataHelper;
    EXPECT_EQ(getBlankPosIds().urban, (std::vector{25, 26, 27}));
    EXPECT_EQ(getBlankPosIds().rural.size(), 18u);
    // Farms go to the rural slots and houses to the urban ones, so the same question has a
    // different answer for each kind.
    EXPECT_EQ(getBlankPos(BUILDING_ID_FARM), 50);
    EXPECT_EQ(getBlankPos(BUILDING_ID_PEOPLE_HOUSE), 25);
    EXPECT_EQ(getMaxBuildLv(BUILDING_ID_FARM), 15);
    EXPECT_EQ(getMaxBuildPosId(BUILDING_ID_FARM), 29) << "among equal levels, the one in the lowest slot";
    EXPECT_EQ(getPosIdByBuildId(BUILDING_ID_FARM, 5), 28);
    // 0 stands for "no such building".
    EXPECT_EQ(getPosIdByBuildId(BUILDING_ID_STRONG_HOLD, 5), 0);
    EXPECT_EQ(getBattleTroopNum(), 3);
    EXPECT_EQ(insertBuildingsById(BUILDING_ID_ARMS_FACTORY).front()->level(), 7);

    // A cancelled construction refunds half of the wood, rounded down, and all of the required items.
    int64_t wood = UserData::getWood(), cuffs = ItemData::getItemNumber(50);
    // The third argument is a factor for the costs: -1 takes them all, .5 gives half of them back.
    syncResData(BUILDING_ID_PRISON, 2, -1);
    syncResData(BUILDING_ID_PRISON, 2, .5);
    // The refund is rounded down, so the loss is rounded up, hence the + 1. With a price of 101,
    // 50 come back and 51 are lost.
    EXPECT_EQ(UserData::getWood(), wood - int64_t(getBuildingInfoByLevel(BUILDING_ID_PRISON, 2)->cost.wood + 1) / 2);
    // The factor does not apply to required items, so taking and returning them cancel out.
    EXPECT_EQ(ItemData::getItemNumber(50), cuffs);

    // A level that the player buys with gold is finished at once.
    int64_t power = UserData::getPower(), gold = UserData::getGold();
    EXPECT_TRUE(enoughGold(BUILDING_ID_FARM, 1));
    EXPECT_FALSE(enoughGold(BUILDING_ID_STRONG_HOLD, 15));
    // The last argument is the gold that the player pays. With it, the level counts at once, and
    // so the power rises here without any job.
    syncResData(BUILDING_ID_FARM, 2, -1, 15);
    EXPECT_EQ(UserData::getPower(), power + getBuildingInfoByLevel(BUILDING_ID_FARM, 2)->power);
    EXPECT_EQ(UserData::getGold(), gold - 15);

    // The warehouse protects cash only at its highest level.
    EXPECT_EQ(BuildingResDataHelper::getProtect(true), 0);
    // The second argument is the number of levels to add, which takes the warehouse from 15 to the
    // maximum.
    updateBuildingLv(13, LV_MAX - 15);
    EXPECT_GT(BuildingResDataHelper::getProtect(true), 0);
}

TEST_F(ClientData, ForbidsDemolishingABuildingInUse) {
    server::Player& player = enter("grown");
    using BuildingDataHelper::canDestruct;
    // An empty text means that demolition is allowed. Otherwise, it is the reason shown to the
    // player.
    EXPECT_EQ(canDestruct(BUILDING_ID_FARM), "");
    EXPECT_EQ(canDestruct(BUILDING_ID_ARMS_FACTORY), "") << "there are others";
    EXPECT_EQ(canDestruct(BUILDING_ID_HOSPITAL), "维修中心有受损部队,不能拆除建筑.");
    // Stands in for the prison, which normally reports the number of prisoners. The hook is
    // global, so it is reset before the next check.
    Hooks::prisoners = [] { return 1; };
    EXPECT_EQ(canDestruct(BUILDING_ID_PRISON), "监狱中有其他玩家指挥官时不能拆除建筑.");
    Hooks::prisoners = nullptr;

    // The last war factory cannot be demolished while the player has troops. During its upgrade, no troops can be trained.
    for (int tile : {5, 23}) BuildingDataHelper::updateBuildingInfo(tile, nullptr);
    EXPECT_EQ(canDestruct(BUILDING_ID_ARMS_FACTORY), "请先解散所有的部队,再拆除建筑.");
    EXPECT_EQ(TroopTrapData::canTrainingTroop(1), "");
    auto& jobs = *player.mutable_game()->mutable_time_list();
    // The upgrade concerns that last factory, since id 1004 is the building in slot 4. Training
    // must therefore stop until the 600 seconds are over.
    jobs.mutable_building_states()->set_building_id(1004);
    jobs.mutable_building_states()->set_pos_id(4);
    jobs.mutable_building_states()->set_state(BUILD_STATUS::BUILDING_UPGRADING);
    jobs.mutable_building_states()->mutable_block_state()->set_start_time(int64_t(NOON));
    jobs.mutable_building_states()->mutable_block_state()->set_duration(600);
    syncTimeList(jobs);
    EXPECT_NE(TroopTrapData::canTrainingTroop(1), "");
    EXPECT_FALSE(BuildingDataHelper::canUpgrade());
    // While the upgrade runs, this already gives the level it leads to. The building itself has it
    // for certain when the job has ended, as checked below.
    EXPECT_EQ(BuildingDataHelper::getBuildingById(1004).level, 16);
    advance(600);
    EXPECT_EQ(TroopTrapData::canTrainingTroop(1), "");
    EXPECT_EQ(BuildingDataHelper::getBuildingByPosId(4)->level(), 16);
}

TEST_F(ClientData, CountsTroopsAtHomeAndOnMarches) {
    enter("grown");
    int64_t power = UserData::getPower(), home = TroopTrapData::getHomeTroopNum(), eaten = TroopTrapData::getUpkeep();
    // The flag says that the units leave for a march and are not lost. The power must therefore
    // stay the same, unlike for the new units further down.
    TroopTrapData::increaseTroopInfo(1, -1000, true);
    // Two marches with 600 and 400 units account for the 1000 that left. Total and upkeep include
    // them, but the number at home does not.
    Hooks::myTroops = [] { return std::vector<std::vector<Amount>>{{{1, 600}}, {{1, 400}}}; };
    EXPECT_EQ(TroopTrapData::getHomeTroopNum(), home - 1000);
    EXPECT_EQ(TroopTrapData::getTotalTroopNum(), home);
    EXPECT_EQ(TroopTrapData::getUpkeep(), eaten);
    EXPECT_EQ(UserData::getPower(), power);
    // Without the marches, the checks below count only the troops in the city.
    Hooks::myTroops = nullptr;

    TroopTrapData::increaseTroopInfo(9, 5);  // a kind of unit that the player did not have before
    EXPECT_EQ(TroopTrapData::getOwnTroopNum(9), 5);
    EXPECT_EQ(UserData::getPower(), power + 5 * troopConfig.at(9).power);

    // War factories and resources limit how many units can be trained at once.
    UserData::setResources({1000, 1000, 1000, 100, 0});
    EXPECT_EQ(TroopTrapData::getMaxNum(1, BUILDING_ID_ARMS_FACTORY), 2) << "38 steel each";
    UserData::setResources({1e9, 1e9, 1e9, 1e9, 0});
    EXPECT_EQ(TroopTrapData::getMaxNum(1, BUILDING_ID_ARMS_FACTORY),
              int64_t(TroopTrapData::getTroopLimit(BUILDING_ID_ARMS_FACTORY)));
}

TEST_F(ClientData, SpendsRepairResourcesOnTheHighestTroopsFirst) {
    enter("grown");
    using namespace HospitalDataHelper;
    // The player has wounded of types 5 and 1 already. The third type lets the resources run out
    // in the middle of a row.
    increaseHealUnitList(3, 100, 1);
    std::vector<int> types;
    for (auto& row : getWounded()) types.push_back(row.troopType);
    EXPECT_EQ(types, (std::vector{5, 3, 1}));

    // The resources suffice to heal all wounded of type 5 and half of those of type 3.
    Resources price = troopConfig.at(5).heal * 60;
    price += troopConfig.at(3).heal * 50;
    UserData::setResources(price);
    // Goes from the highest type down and spends what is left at each row, so nothing remains for
    // type 1.
    queueAll();
    EXPECT_EQ(getWounded()[0].healNum, 60);
    EXPECT_EQ(getWounded()[1].healNum, 50);
    EXPECT_EQ(getWounded()[2].healNum, 0);
    // The argument is the row, not the type: row 1 holds type 3.
    EXPECT_EQ(getMaxHealingNum(1), 50) << "as many as chosen";
    EXPECT_EQ(getCostRes(), price);

    // Healing all 60 of type 5 removes their row, and 100 - 40 = 60 of type 3 remain. This list
    // starts with the lowest type, unlike getWounded.
    increaseHealUnitList(5, 60, -1);
    increaseHealUnitList(3, 40, -1);
    EXPECT_EQ(getHealUnitList(), (std::vector<Amount>{{1, 240}, {3, 60}}));
    EXPECT_EQ(getHealNum(), 0) << "the choice is reset";
}

TEST_F(ClientData, StoresSomeItemsAsMaterialsOrGemsAndSortsThem) {
    enter("grown");
    // Item 527 is stored as material 72 and item 414 as gem 1. Each is found there afterwards and
    // no longer in the list of items.
    ItemData::increaseItemByType(527, 2);
    ItemData::increaseItemByType(414, 3);
    // Takes more than the player has, which must leave 0.
    ItemData::increaseItemByType(54, -1000);
    EXPECT_EQ(EquipMaterialGemHelper::getMaterialNumById(72), 3);
    EXPECT_EQ(ItemData::getNumberByType(527), 3);
    EXPECT_EQ(EquipMaterialGemHelper::getGemsNumById(1), 12);
    EXPECT_EQ(ItemData::getItemNumber(527) + ItemData::getItemNumber(414) + ItemData::getItemNumber(54), 0);

    auto ids = [](const std::vector<Amount>& list) {
        std::vector<int> ids;
        for (auto& amount : list) ids.push_back(amount.id);
        return ids;
    };
    EXPECT_EQ(ids(EquipMaterialGemHelper::sortGemByTypeandLv()), (std::vector{37, 31, 25, 13, 7, 2, 1}));
    // Of the materials of type 2, the better one comes first.
    EXPECT_EQ(ids(EquipMaterialGemHelper::getMaterialsTypeSort(2)), (std::vector{9, 7}));

    EquipMaterialGemHelper::syncEquipment(9011, 1);
    EquipMaterialGemHelper::syncEquipment(9011, 600);  // replaces the piece, because the id is the same
    const auto& sorted = EquipMaterialGemHelper::sortEquipment();
    EXPECT_EQ(sorted.size(), 11u);
    EXPECT_EQ(sorted[0].instance_id(), 9011);
    EXPECT_EQ(sorted[1].instance_id(), 9010) << "among equal pieces, the newest first";

    // The order of the materials does not matter, but their number does: {4, 2, 2} is a recipe,
    // {2, 4, 4} is not. 0 means that there is none.
    std::pair<std::vector<int>, int> recipes[] = {{{4, 2, 2}, 1}, {{12, 6}, 367}, {{6, 12, 12}, 595}, {{2, 4, 4}, 0}, {{4}, 0}};
    for (auto& [types, row] : recipes) EXPECT_EQ(rules::getEquipmentOf(types), row);
}

TEST_F(ClientData, RaisesVipLevelAndDurationWithVipPoints) {
    // The first three fields describe the player before the points in "more" are added, the others
    // what is expected afterwards.
    struct Case {
        int level;
        bool svip;
        int64_t points, more;
        int newLevel;
        bool newSvip;
        int days;
    };
    // Each level gained gives one day of VIP time: from 1 to 8 makes seven days, from 9 over 10 to
    // the first SVIP level two. SVIP levels count from 1 again, so newLevel can be lower than
    // level. Without a new level, there is no time.
    constexpr Case cases[] = {
        {3, false, 400, 500, 4, false, 1},        {1, false, 0, 20000, 8, false, 7},
        {10, false, 120000, 43000, 10, false, 0},  // the sum reaches the threshold, but must exceed it
        {10, false, 163000, 1, 1, true, 1},       {9, false, 98000, 65001, 1, true, 2},
        {10, false, 150000, 110000, 2, true, 2},  {1, true, 170000, 90000, 2, true, 1},
        {5, false, 1700, 0, 5, false, 0},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(std::to_string(c.points) + " + " + std::to_string(c.more));
        // Enters again for each case, because the expiry time of the previous one would be
        // extended.
        enter("new");
        // Sets the fields directly, without the effects that gaining points has.
        UserData::edit().set_vip_level(c.level);
        UserData::edit().set_svip(c.svip);
        UserData::edit().set_vip_point(c.points);
        UserData::increaseVipPoints(c.more);
        EXPECT_EQ(UserData::getVipLevel(), c.newLevel);
        EXPECT_EQ(UserData::isSVIP(), c.newSvip);
        // The clock stands still at NOON, so the time that was granted can be read off exactly.
        EXPECT_EQ(UserData::getVipExpireTime(), c.days ? int64_t(NOON) + c.days * 86400 : 0);
    }
    // Continues with the player of the last case. The huge sum must neither overflow nor skip past
    // the highest level.
    UserData::increaseVipPoints(INT64_MAX);
    EXPECT_TRUE(UserData::isVipPointsFull());
    EXPECT_EQ(UserData::getVipLevel(), UserData::getVipMaxLevelByConfig());
    EXPECT_EQ(VIPHelper::getVipFreeSpeedUpTime(), svip.at(int(svip.size())).amount("freeSpeedUp"));
    platform::Clock::advance(400 * 86400.);
    EXPECT_EQ(VIPHelper::getVipFreeSpeedUpTime(), 300) << "the VIP time is over";
    // Holds the old end of the VIP time. If the hour were added to it, the new end would be
    // exactly an hour later, so the strict comparison proves that the current time was used.
    int64_t now = UserData::getVipExpireTime();
    UserData::increaseVipExpireTime(3600);
    EXPECT_GT(UserData::getVipExpireTime(), now + 3600) << "expired VIP time starts again from now";
}

TEST_F(ClientData, RestoresEnergyOverTimeUpToItsMaximum) {
    enter("new");
    VitalityHelper::start();
    advance(1);
    // Energy drops from its maximum, 100, to 98, and recovery begins.
    UserData::increaseEnergy(-2);
    EXPECT_FALSE(VitalityHelper::isPassFull());
    // One point takes 360 seconds. The check after 359 makes sure that it does not come early.
    advance(359);
    EXPECT_EQ(UserData::getEnergy(), 98);
    advance(1);
    EXPECT_EQ(UserData::getEnergy(), 99);
    UserData::increaseEnergy(50);
    // Long enough for two more points, but above the maximum nothing is added. The percentage
    // stays at 1 although 149 of 100 would be more.
    advance(800);
    EXPECT_EQ(UserData::getEnergy(), 149) << "energy above the maximum is kept";
    EXPECT_EQ(VitalityHelper::getPercent(), 1);
}

TEST_F(ClientData, RepeatsATutorialChapterUntilItsTaskIsDone) {
    server::Player& player = load("new");
    msg::SyncDateResp& game = *player.mutable_game();
    // Acts as a new login: stores the step that the server remembers, loads the record and returns
    // the step at which the tutorial resumes.
    auto stepAfter = [&](int saved) {
        game.mutable_user_info()->set_fresh_state(saved);
        GameData::load(game);
        return NewbieGuideStep;
    };
    // The player has not done any of the tasks yet, so the tutorial mostly goes back to where the
    // chapter began, as from 1006 to 1001. Some steps lead forward instead, such as 1041 to 1047.
    const std::pair<int, int> begun[] = {{-1, 1001},   {0, 1999},    {1003, 1001}, {1006, 1001}, {1007, 1007}, {1012, 1011},
                                         {1024, 1018}, {1031, 1025}, {1040, 1032}, {1041, 1047}, {1047, 1047}, {1048, 1999}};
    for (auto& [saved, step] : begun) EXPECT_EQ(stepAfter(saved), step) << saved;

    auto& farm = *game.add_buildings();
    farm.set_id(77);
    farm.set_config_id(rules::BUILDING_ID_FARM);
    farm.set_pos_id(29);
    // Level 0 with a running job is a farm under construction. The task has been started, so the
    // chapter does not begin again.
    farm.set_level(0);
    auto& job = *game.mutable_time_list()->mutable_building_states();
    job.set_building_id(77);
    job.mutable_block_state()->set_start_time(int64_t(NOON));
    job.mutable_block_state()->set_duration(50);
    EXPECT_EQ(stepAfter(1006), 1006) << "the building is not finished";
    EXPECT_EQ(stepAfter(1005), 1006) << "only the answer was lost";
    EXPECT_EQ(stepAfter(1007), 1007);

    // From here on, the record shows the traces of the tasks: a higher building, a finished quest,
    // a used gift, one more unit and a march.
    job.clear_block_state();
    game.mutable_buildings(0)->set_level(2);
    game.mutable_quest_info()->mutable_finish_quest_ids()->add_id()->set_id(8);
    // The prepared player must own item 528, because erasing the end of a list is undefined.
    auto gift = std::ranges::find(*game.mutable_items(), 528, &msg::ItemCount::item);
    game.mutable_items()->erase(gift);
    game.mutable_user_info()->mutable_troops(0)->set_troop_num(101);
    game.mutable_troop_info()->add_march_info();
    // With the tasks done, each saved step leads on to the beginning of a later chapter and never
    // back. Repeating a chapter would ask for something the player has already done.
    const std::pair<int, int> done[] = {{1003, 1007}, {1010, 1011}, {1011, 1018}, {1018, 1025}, {1029, 1032}, {1040, 1047}};
    for (auto& [saved, step] : done) EXPECT_EQ(stepAfter(saved), step) << saved;

    // The mask overrides the saved step: the tutorial is over, whatever else the record contains.
    game.mutable_user_info()->set_fresh_mask(3);
    EXPECT_EQ(stepAfter(1006), END_GUIDE_ID);
}

TEST_F(ClientData, RaisesTheCommandersLevelWithExperience) {
    enter("new");
    int64_t power = UserData::getPower();
    int told = 0;
    // Adds up the levels, so it does not matter whether the game reports both at once or one by
    // one.
    Hooks::commanderLevelUp = [&](int gained) { told += gained; };
    // The first two levels take 30000 of these, and 5000 remain towards the next. Each level
    // brought one skill point.
    CommaderData::increaseExp(35000);
    EXPECT_EQ(CommaderData::getLevel(), 3);
    EXPECT_EQ(CommaderData::getExp(), 5000);
    EXPECT_EQ(CommaderData::getFreeSkillPoint(), 2);
    EXPECT_EQ(UserData::getPower(), power + CommaderData::getCommanderPower());
    EXPECT_EQ(told, 2);

    CommaderData::increaseSkillPoint(4, 2);
    EXPECT_EQ(CommaderData::getFreeSkillPoint(), 0);
    // Gives back the points of all skills, so the 2 spent on skill 4 are free again.
    CommaderData::resetSkillPoints();
    EXPECT_EQ(CommaderData::getFreeSkillPoint(), 2);
    EXPECT_EQ(CommaderData::getSkillPoint(4), 0);

    CommaderData::setHeroState(CommaderData::HERO_CAUGHT);
    CommaderData::increaseExp(1000000);
    EXPECT_EQ(CommaderData::getLevel(), 3) << "a captured commander gains no experience";
    CommaderData::setHeroState(CommaderData::HERO_IN_HOME);
    // The commander can gain experience again, and even this amount must end at the highest level
    // without an overflow.
    CommaderData::increaseExp(INT64_MAX);
    EXPECT_TRUE(CommaderData::isFullLevel());
    // The hook refers to a local variable and would write to invalid memory if it were called
    // after the test.
    Hooks::commanderLevelUp = nullptr;
}

TEST_F(ClientData, RestartsTheLoginStreakAfterAMissedDay) {
    enter("new");
    // The player has never claimed a reward, yet the streak starts at day 1 and not at 0.
    UserData::edit().clear_last_claim_reward_time();
    auto streak = [] {
        auto [days, claimed] = UserData::getContinuousDays();
        return std::make_pair(days, claimed);
    };
    // A claim takes both calls: the first counts the day, the second stores the time, from which
    // the game knows that today's reward is taken.
    auto claim = [] {
        UserData::continuosDaysPlusPlus();
        UserData::syncLastClaimRewardTime();
    };
    EXPECT_EQ(streak(), std::make_pair(1, false));
    claim();
    EXPECT_EQ(streak(), std::make_pair(1, true));
    platform::Clock::advance(12 * 3600);  // it is now midnight
    EXPECT_EQ(streak(), std::make_pair(2, false));
    claim();
    // The last claim was on the second day, and a whole day without one lies in between.
    platform::Clock::advance(2 * 86400);
    EXPECT_EQ(streak(), std::make_pair(1, false));
}

TEST_F(ClientData, RequestsTheEventListOnceWhenAnEventBegins) {
    msg::GetEventListResp list;
    list.mutable_solo_event()->set_event_id(5);
    list.mutable_solo_event()->set_end_time(int64_t(NOON) + 10);
    list.mutable_next_solo_event()->set_event_id(6);
    list.mutable_next_solo_event()->set_start_time(int64_t(NOON) + 20);
    list.mutable_next_solo_event()->set_end_time(int64_t(NOON) + 90);
    EventData::syncEventList(list);
    int asked = 0;
    // Each entry has the second, the expected status and the number of requests so far. The event
    // ends at 10 exactly. The next one begins at 20, but the client asks only some seconds later,
    // not yet at 22, and just once. The status stays NO_EVENT until a new list arrives.
    for (auto [second, status, times] :
         {std::tuple{9, HAVE_EVENT, 0}, {10, NO_EVENT, 0}, {22, NO_EVENT, 0}, {25, NO_EVENT, 1}, {26, NO_EVENT, 1}}) {
        platform::Clock::useManualClock(NOON + second);
        // update returns true when the list has to be requested, so the sum counts the requests.
        asked += EventData::update(SOLO_EVENT);
        EXPECT_EQ(EventData::get(SOLO_EVENT).status, status) << second;
        EXPECT_EQ(asked, times) << second;
    }
    EXPECT_EQ(EventData::get(HELL_EVENT).status, NO_EVENT);

    list.mutable_next_solo_event()->set_start_time(int64_t(NOON) + 30);
    // A new list allows a new request. At 900, the event that ended at 90 is long over, and the
    // client must ask nevertheless, or it would keep the outdated list.
    EventData::syncEventList(list);
    platform::Clock::useManualClock(NOON + 900);
    EXPECT_TRUE(EventData::update(SOLO_EVENT)) << "the game slept through the whole event";
}

TEST_F(ClientData, SetsPushTagsFromPlayerKingdomAndAlliance) {
    enter("grown");
    advance(1);
    // Must be an ASSERT, because the next lines access the calls by index.
    ASSERT_EQ(calls.size(), 2u);
    EXPECT_EQ(calls[1].first, "setPushTagAlias");
    EXPECT_EQ(
        calls[1].second,
        (platform::Phone::Arguments{
            {"serverId", "1"}, {"alliance", "alliance_77_kingdom_1"}, {"tag", "1-alliance_77_kingdom_1"}, {"alias", "1048600"}}));
    EXPECT_EQ(UserData::getProductInfoPrice(4.99), "$4.99");
    platform::Phone::setKind(platform::Phone::android);
    // On Android, the same call goes to a Java class, so the name has the path of the class in
    // front. It is the third call, at index 2.
    UserData::setPushTag(UserData::pushTag());
    EXPECT_EQ(calls[2].first, "com/quorvane/valdrun/gp/PushUtil.setPushTagAlias");
}

TEST_F(ClientData, ClearsAllianceBadgesWhenThePlayerLeavesTheAlliance) {
    enter("grown");
    NotifyModifyNum::setGiftNum(3);
    // 3 - 5 would be negative, and a badge cannot show that.
    NotifyModifyNum::updateGiftNum(-5);
    EXPECT_EQ(NotifyModifyNum::getGiftNum(), 0);
    // The last recruitment was 90000 seconds ago, and one is due each 86400, so it is overdue by
    // 3600.
    Hooks::getRecruitTime = [] { return int64_t(NOON) - 90000; };
    EXPECT_EQ(UserAllianceData::updateRecruit(), -3600);
    NotifyModifyNum::setPrisionNum(4);
    NotifyModifyNum::setWarNum(2);
    // A sum of 3 leaves no room for the 4 prisoners. They belong to the city, so leaving the
    // alliance clears this sum but not their number.
    EXPECT_EQ(NotifyModifyNum::getAlliNotifyNum(), 3);

    AllianceDataHelper::clear();
    EXPECT_EQ(NotifyModifyNum::getAlliNotifyNum(), 0);
    EXPECT_EQ(NotifyModifyNum::getPrisionNum(), 4);
    // 0 means "no alliance". Two players without one must not count as allies.
    EXPECT_FALSE(AllianceDataHelper::joinedInSameAlliance(0));
    EXPECT_EQ(UserData::pushTag(), "1");
    Hooks::getRecruitTime = nullptr;
}
