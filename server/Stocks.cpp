/*
 * Changes and reads the stocks, troops, buildings and skills inside a player's message. The
 * functions work on the message they are given and save nothing themselves, so the player must
 * come from `World::editPlayer` for a change to be written or undone. Where a stock can run short,
 * the new amount is checked before the first write, so that a refusal leaves no trace.
 */
#include "server/Stocks.h"

#include <algorithm>

#include "rules/Commander.h"
#include "rules/Economy.h"
#include "rules/Jobs.h"

namespace server {

namespace {

// Returns the row that matches, or adds one.
template <class Rows, class IsMeant>
auto& rowOf(Rows& rows, IsMeant isMeant) {
    // An added row is still blank, so the callers set its id each time; for a row that was found
    // this changes nothing.
    auto found = std::find_if(rows.begin(), rows.end(), isMeant);
    return found == rows.end() ? *rows.Add() : *found;
}

bool addCount(google::protobuf::RepeatedPtrField<msg::IdCount>& rows, int id, int64_t num) {
    auto isMeant = [id](auto& row) { return row.id() == id; };
    auto found = std::find_if(rows.begin(), rows.end(), isMeant);
    // Checked before `rowOf`, so that a refusal adds no blank row. With 3 in stock, -5 would leave
    // -2 and is refused; -3 is accepted, and the row stays with a count of 0.
    if ((found == rows.end() ? 0 : found->count()) + num < 0) return false;
    auto& row = rowOf(rows, isMeant);
    row.set_id(id);
    row.set_count(row.count() + num);
    return true;
}

msg::UserInfo& infoOf(state::Player& player) { return *player.mutable_game()->mutable_user_info(); }

}  // namespace

bool changeResources(state::Player& player, const rules::Resources& change) {
    // Calculates on a copy, which is stored only if none of the five is negative. With 100 food
    // and 50 wood, a cost of 80 food and 60 wood fails for the wood, and the food stays at 100.
    rules::Resources stock = rules::stockOf(infoOf(player));
    stock += change;
    if (std::min({stock.food, stock.wood, stock.oil, stock.steel, stock.cash}) < 0) return false;
    rules::setStock(infoOf(player), stock);
    return true;
}

// The price is a positive number here, unlike the costs in `changeResources`.
bool payGold(state::Player& player, int64_t gold) {
    auto& info = infoOf(player);
    if (info.gold() < gold) return false;
    info.set_gold(info.gold() - gold);
    return true;
}

bool addItem(state::Player& player, int itemId, int64_t num) {
    auto& items = *player.mutable_game()->mutable_items();
    auto isMeant = [itemId](auto& item) { return item.item() == itemId; };
    auto found = std::find_if(items.begin(), items.end(), isMeant);
    if ((found == items.end() ? 0 : found->item_num()) + num < 0) return false;
    auto& item = rowOf(items, isMeant);
    item.set_item(itemId);
    item.set_item_num(item.item_num() + num);
    return true;
}

bool addMaterial(state::Player& player, int materialId, int64_t num) {
    return addCount(*player.mutable_game()->mutable_material(), materialId, num);
}

bool addGem(state::Player& player, int gemId, int64_t num) { return addCount(*player.mutable_game()->mutable_gem(), gemId, num); }

// The sum is not compared with 0: a caller who takes troops away must know that there are enough.
// The same holds for `addTraps`.
void addTroops(state::Player& player, int troopType, int64_t num) {
    auto& troop = rowOf(*infoOf(player).mutable_troops(), [=](auto& troop) { return troop.troop_type() == troopType; });
    troop.set_troop_type(troopType);
    troop.set_troop_num(troop.troop_num() + num);
}

void addTraps(state::Player& player, int trapType, int64_t num) {
    auto& trap = rowOf(*infoOf(player).mutable_traps(), [=](auto& trap) { return trap.trap_type() == trapType; });
    trap.set_trap_type(trapType);
    trap.set_trap_num(trap.trap_num() + num);
}

void gainExp(state::Player& player, int64_t exp) {
    auto& hero = *player.mutable_game()->mutable_hero_syns();
    if (!rules::canLearn(hero.hero_state())) return;
    // `grow` returns level and experience as new totals, which replace the old ones, but the skill
    // points as a gain, which is added.
    auto now = rules::grow(hero.level(), hero.exp() + exp);
    hero.set_level(now.level);
    hero.set_exp(now.exp);
    hero.set_free_skill_point(hero.free_skill_point() + now.skillPoints);
}

int maxLevel(const state::Player& player, int building) {
    int level = 0;
    for (const auto& record : player.game().buildings())
        if (record.config_id() == building) level = std::max(level, record.level());
    return level;
}

// `config_id` is the kind of a building and `id` the single one that the job works on. Demolishing
// one blocks the whole kind: with levels 5 and 8, the result is 0 while the 5 is torn down, not 8.
int usableLevel(const state::Player& player, int building) {
    const auto& job = player.game().time_list().building_states();
    for (const auto& record : player.game().buildings())
        if (record.config_id() == building && record.id() == job.building_id() &&
            job.state() == rules::BUILD_STATUS::BUILDING_DECONSTRUCT)
            return 0;
    return maxLevel(player, building);
}

int techLevel(const state::Player& player, int techId) {
    const auto& levels = player.game().user_info().tech_points();
    // The level of tech n is at index n - 1. An id outside the list counts as not learned.
    return techId > 0 && techId <= levels.size() ? levels[techId - 1] : 0;
}

}  // namespace server
