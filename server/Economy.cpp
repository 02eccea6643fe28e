/*
 * Brings a player's stored state forward in time and derives figures from it. `produce` measures
 * the seconds since `sync_time`, gets hourly rates, capacities and upkeep from buildings, buffs
 * and troops, and writes back whole units, with the fractions kept in `unfinished`. Income and
 * power are computed afresh from the player at each call and store nothing.
 */
#include "server/Economy.h"

#include <algorithm>
#include <map>

#include "rules/Commander.h"
#include "rules/Dates.h"
#include "rules/Economy.h"
#include "rules/Numbers.h"
#include "rules/Quests.h"
#include "rules/Research.h"
#include "rules/Troops.h"
#include "rules/Vitality.h"
#include "server/Buffs.h"

namespace server {

namespace {

using rules::RES_NUM;
using rules::Resources;

// Troops on a march are listed apart from those in `user_info`, so both must be added to get all
// that eat and count for power. A type can occur several times in the result.
std::vector<rules::Amount> troopsOf(const state::Player& player) {
    std::vector<rules::Amount> units;
    for (auto& troop : player.game().user_info().troops()) units.push_back({troop.troop_type(), troop.troop_num()});
    for (auto& march : player.game().troop_info().march_info())
        for (int i = 0; i < march.troop_info().troop_types_size(); ++i)
            units.push_back({march.troop_info().troop_types(i), march.troop_info().troops_num(i)});
    return units;
}

// Groups the levels of all buildings by kind first, because the rules take a kind's levels
// together.
rules::Production productionOf(const state::Player& player) {
    std::map<int, std::vector<int>> levels;
    for (auto& building : player.game().buildings()) levels[building.config_id()].push_back(building.level());
    using Id = rules::BuffDescIdConfig;
    rules::BuffPool buffs = buffsOf(player);
    rules::Production production;
    for (auto& [kind, row] : rules::buildingList) {
        if (!row.produce) continue;
        // Adds up, since several kinds of building may produce the same resource. For a kind that
        // the player lacks, `levels[kind]` is an empty list.
        production.inCome[row.produce] += double(rules::getInCome(kind, levels[kind], buffs.pair(Id::resProdution, row.produce)));
        production.capacity[row.produce] += rules::getCapacity(kind, levels[kind], buffs.pair(Id::resLimit, row.produce));
    }
    production.upkeep =
        double(rules::getUpkeep(double(rules::getFoodEaten(troopsOf(player))), buffs.pair(Id::upkeepDeduce, RES_NUM::food)));
    return production;
}

}  // namespace

void produce(state::Player& player, double now) {
    auto& info = *player.mutable_game()->mutable_user_info();
    auto time = int64_t(now);
    // Without a `sync_time` there is no span to credit: the first call yields nothing and only
    // sets the starting point.
    int64_t seconds = info.has_sync_time() ? time - info.sync_time() : 0;
    // If the clock has gone back, nothing changes. Keeping the later `sync_time` means that the
    // same span is not credited twice.
    if (seconds < 0) return;
    // Uses the buffs at the old `sync_time`.
    rules::Production production = seconds ? productionOf(player) : rules::Production();
    info.set_sync_time(time);

    // Restarts the daily count of the loyalty earned by helping allies.
    if (time >= info.help_loyalty_refresh_time()) {
        info.set_day_loyalty_num(0);
        // The next multiple of a day, strictly after `time`: a call exactly at a day's boundary
        // sets the following one.
        info.set_help_loyalty_refresh_time((time / rules::DAY + 1) * rules::DAY);
    }

    auto vitality = rules::refreshVitality({info.energy(), info.last_fresh_energy_time()}, now);
    info.set_energy(vitality.energy);
    info.set_last_fresh_energy_time(vitality.since);

    // The player's stocks are whole units. `unfinished` keeps the fractions for the next call.
    Resources stock = rules::stockOf(info);
    auto& rest = *player.mutable_unfinished();
    // Gives each resource up to cash a slot, at its number minus 1. New slots start at 0, so a
    // player without saved fractions needs no special case.
    rest.Resize(RES_NUM::cash, 0);
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) stock[resource] += rest[resource - 1];
    stock = rules::getStockAfter(stock, production, double(seconds));
    // A stock of 12.75 leaves 0.75 here, which the next call adds again before it produces.
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource)
        rest[resource - 1] = std::max(0., stock[resource] - double(rules::MathFloor(stock[resource])));
    rules::setStock(info, stock);
}

Resources inComeOf(const state::Player& player) { return productionOf(player).inCome; }

int64_t powerOf(const state::Player& player) {
    int64_t power = rules::getPower(rules::troopConfig, troopsOf(player));
    for (auto& building : player.game().buildings()) power += rules::getBuildingPower(building.config_id(), building.level());
    std::vector<rules::Amount> traps;
    for (auto& trap : player.game().user_info().traps()) traps.push_back({trap.trap_type(), trap.trap_num()});
    power += rules::getPower(rules::trapConfig, traps);
    const auto& hero = player.game().hero_syns();
    // A captured commander still counts; only a killed one adds nothing.
    if (hero.hero_state() != rules::HERO_KILLED) power += rules::getCommanderPower(hero.level());
    const auto& researches = player.game().user_info().tech_points();
    // The list has no ids of its own: the level of research `id` is at index `id - 1`.
    for (int id = 1; id <= researches.size(); ++id) power += rules::getTechPower(id, researches[id - 1]);
    for (auto& quest : player.game().quest_info().finish_quest_ids().id()) power += rules::getQuestPower(quest.id());
    return power;
}

}  // namespace server
