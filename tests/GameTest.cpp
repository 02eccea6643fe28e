#include "tests/GameTest.h"

#include <map>

#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/TroopTrapData.h"
#include "proto/building.pb.h"
#include "proto/hero.pb.h"
#include "proto/sync.pb.h"
#include "server/Jobs.h"

void GameTest::expectTheSame(const server::Player& player) {
    const auto& game = player.game();
    const auto& info = game.user_info();
    std::map<int, int> levels, shown;
    for (const auto& building : game.buildings()) levels[building.pos_id()] = building.level();
    for (const auto& [posId, building] : BuildingDataHelper::all()) shown[posId] = building.level();
    EXPECT_EQ(shown, levels);
    for (const auto& item : game.items()) EXPECT_EQ(ItemData::getItemNumber(item.item()), item.item_num()) << item.item();

    for (const auto& troop : info.troops())
        EXPECT_EQ(TroopTrapData::getOwnTroopNum(troop.troop_type()), troop.troop_num()) << "troop " << troop.troop_type();
    for (const auto& trap : info.traps()) EXPECT_EQ(TroopTrapData::getTrapNumByType(trap.trap_type()), trap.trap_num());
    int64_t wounded = 0;
    for (const auto& unit : game.heal_unit_list()) wounded += unit.number();
    EXPECT_EQ(HospitalDataHelper::getWoundedNum(), wounded);

    for (int id = 1; id <= info.tech_points_size(); ++id) EXPECT_EQ(UserData::getTechLv(id), info.tech_points(id - 1));
    EXPECT_EQ(CommaderData::getLevel(), game.hero_syns().level());
    EXPECT_EQ(CommaderData::getExp(), game.hero_syns().exp());
    EXPECT_EQ(UserData::getPower(), info.power());
    for (int kind = rules::BlockStateConfig::BUILD; kind <= rules::BlockStateConfig::CRAFT_EQUIP; ++kind)
        EXPECT_EQ(AnyJob::running(kind) != nullptr, server::findJob(*world.player(info.id()), kind) != nullptr) << "job " << kind;
}
