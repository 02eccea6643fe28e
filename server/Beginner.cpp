/*
 * Fills in the game data of a player who has only an id: name, resources, VIP, troops, buildings,
 * items and commander. The amounts come from the beginner tables. Lists are appended to, so a
 * second call for the same player would double the troops, buildings and items.
 */
#include "server/Beginner.h"

#include "rules/Beginner.h"
#include "rules/Constants.h"
#include "rules/Guide.h"
#include "rules/Kingdoms.h"

namespace server {

namespace {

// Searches the rows by name, as the table is keyed by id. A name that is not there gives 0, so the
// player starts without that resource.
int given(const char* what) {
    for (auto& [id, row] : rules::beginnerConstant)
        if (row.constantType == what) return row.value;
    return 0;
}

}  // namespace

void setUpNewPlayer(state::Player& player) {
    auto& game = *player.mutable_game();
    auto& info = *game.mutable_user_info();
    // Ids that differ by a multiple of `USERS_OF_A_SERVER` get the same number, and so the same
    // name.
    int64_t number = info.id() % rules::USERS_OF_A_SERVER;
    info.set_name("Player" + std::to_string(number));
    info.set_city_name(info.name());
    info.set_fresh_state(rules::TUTORIAL_OVER);  // for players from a file; `World::create` changes it for new players
    info.set_first_alliance(true);
    info.set_energy(rules::constant(rules::Constant::vitalityMax));

    info.set_gold(given("newbieResGold"));
    info.set_food(given("newbieResFood"));
    info.set_wood(given("newbieResWood"));
    info.set_oil(given("newbieResOil"));
    info.set_steel(given("newbieResSteel"));
    info.set_cash(given("newbieResCash"));
    info.set_vip_level(given("vipLevel"));
    info.set_vip_point(given("vipExp"));

    for (auto& [type, row] : rules::beginnerTroop) {
        auto& troop = *info.add_troops();
        troop.set_troop_type(type);
        troop.set_troop_num(row.troopNum);
    }
    for (auto& [kind, row] : rules::beginnerBuildings) {
        auto& building = *game.add_buildings();
        building.set_config_id(kind);
        building.set_pos_id(row.buildingPosition);
        building.set_level(row.buildingLevel);
    }
    // Here the key is only the row; the item's id is in the value. Inside this loop `given` is the
    // entry, not the function above.
    for (auto& [row, given] : rules::beginnerItems) {
        auto& item = *game.add_items();
        item.set_item(given.id);
        item.set_item_num(given.num);
    }
    game.mutable_hero_syns()->set_hero_id(1);
    game.mutable_hero_syns()->set_hero_name("Alex");
    game.mutable_hero_syns()->set_level(1);
}

}  // namespace server
