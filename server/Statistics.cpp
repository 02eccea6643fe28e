/*
 * Counts what players do and reads the counts back. Two listeners turn deeds and battles into
 * entries of the `statistics` map in a player's profile, and the readers add what is kept
 * elsewhere, such as power or the time of a holding that still lasts. A second map, `shared`,
 * holds how much of a player's count an ally has already brought into the alliance's sum.
 * Subtracting it makes a battle fought together count once there, though it counts for each
 * player.
 */
#include "server/Statistics.h"

#include <cmath>

#include "rules/Marches.h"
#include "rules/Statistics.h"
#include "server/Alliance.h"
#include "server/Battle.h"
#include "server/Deeds.h"
#include "state/alliance.pb.h"
#include "state/map.pb.h"
#include "state/profile.pb.h"

namespace server {

namespace {

int64_t lookUp(const google::protobuf::Map<std::string, int64_t>& statistics, const std::string& property) {
    auto found = statistics.find(property);
    return found == statistics.end() ? 0 : found->second;
}

const OnDeed deeds{[](World&, Player& player, const Deed& deed) {
    static const std::map<Deed::Kind, const char*> properties{
        {Deed::helped, "ALLIANCE_HELP_NUM"},     {Deed::gathered, "RESOURCE_COLLECT_NUM"},
        {Deed::lostTroops, "LOSE_TROOPS_COUNT"}, {Deed::beatRebel, "KILL_NPC"},
        {Deed::executed, "HERO_EXECUTE_NUM"},    {Deed::wasExecuted, "SELF_HERO_EXECUTED_NUM"},
        {Deed::captured, "CAPTURE_HERO_COUNT"},  {Deed::wasCaptured, "SELF_CAPTURED_COUNT"},
        {Deed::earnedBounty, "FREE_HERO_NUM"}};
    static const std::map<int, const char*> sent{{rules::RES_NUM::food, "FOOD_SEND_NUM"},
                                                 {rules::RES_NUM::wood, "WOOD_SEND_NUM"},
                                                 {rules::RES_NUM::oil, "OIL_SEND_NUM"},
                                                 {rules::RES_NUM::steel, "STEEL_SEND_NUM"},
                                                 {rules::RES_NUM::cash, "CASH_SEND_NUM"}};
    // `at` throws for a transported resource without a property above, while other deeds without
    // one are passed over.
    if (deed.kind == Deed::transported) countStatistic(player, sent.at(deed.id), deed.num);
    else if (auto found = properties.find(deed.kind); found != properties.end()) countStatistic(player, found->second, deed.num);
}};

// Counts a battle once for each player of a side. If an ally has already counted it for the alliance, adds it to `shared`, too.
void countFor(World& world, const Side& side, const char* property) {
    // If three members of one alliance win together, each gets 1 in `statistics`. The first also
    // enters the alliance in `alliances`; the other two find it there and get 1 in `shared`. Their
    // shares are then 1, 0 and 0, which add up to one battle.
    std::set<int64_t> players, alliances;
    for (const Army& army : side.armies) {
        // A player with several armies on this side counts once, and an army without a player not
        // at all.
        if (!army.userId || !players.insert(army.userId).second) continue;
        Player& player = *world.editPlayer(army.userId);
        countStatistic(player, property);
        if (allianceOf(player) && !alliances.insert(allianceOf(player)).second)
            ++(*player.MutableExtension(state::profile)->mutable_shared())[property];
    }
}

// `WAR_WIN_COUNT` counts won battles in which a rally attacked. A city counts as destroyed when its attackers win.
const OnBattle battles{[](World& world, const Battle& battle) {
    // If nobody leads the defence, the battle counts for neither side.
    if (!battle.defenders.leader()) return;
    bool conquered = battle.attackers.outcome.won();
    countFor(world, battle.winners(), "BATTLE_WIN_COUNT");
    countFor(world, battle.losers(), "BATTLE_LOST_COUNT");
    countFor(world, battle.attackers, conquered ? "ATTACK_WIN_COUNT" : "ATTACK_LOST_COUNT");
    countFor(world, battle.defenders, conquered ? "DEFEND_LOST_COUNT" : "DEFEND_WIN_COUNT");
    if (rules::isOfRally(battle.marchType)) countFor(world, battle.winners(), "WAR_WIN_COUNT");
    if (!battle.inStrongHold()) return;
    Player& owner = *world.editPlayer(battle.defenders.leader());
    int64_t traps = 0;
    for (const auto& trap : battle.defenders.armies.front().destroyed) traps += trap.num;
    countStatistic(owner, "LOSE_TRAPS_COUNT", traps);
    // Goes by army, not by player, so a player's armies add up. Each share is rounded on its own:
    // 10 traps with weights of 0.25 and 0.75 count as 3 and 8.
    for (const Army& army : battle.attackers.armies)
        countStatistic(*world.editPlayer(army.userId), "DESTROYED_TRAPS_COUNT", std::llround(double(traps) * army.weight));
    if (!conquered) return;
    countFor(world, battle.attackers, "DESTROYED_STRONGHOLD_COUNT");
    countStatistic(owner, "SELF_DESTROYED_STRONGHOLD_COUNT");
}};

}  // namespace

void countStatistic(Player& player, const char* property, int64_t num) {
    // A count of 0, such as a battle without destroyed traps, adds no entry to the map.
    if (num) (*player.MutableExtension(state::profile)->mutable_statistics())[property] += num;
}

int64_t statisticOf(const Player& player, const std::string& property) {
    // These two are kept in the player's `user_info`, not in the map, where a lookup would give 0.
    if (property == "POWER") return player.game().user_info().power();
    if (property == "KILL_TROOPS_COUNT") return player.game().user_info().kill();
    return lookUp(player.GetExtension(state::profile).statistics(), property);
}

int64_t shareOf(const Player& member, const std::string& property) {
    return statisticOf(member, property) - lookUp(member.GetExtension(state::profile).shared(), property);
}

int64_t statisticOf(const World& world, int64_t allianceId, const std::string& property) {
    const auto& alliance = *world.find<state::Alliance>(allianceId);
    const auto kingdom = world.find<state::Kingdom>(alliance.kingdom());
    // A holding that still lasts is not in the stored sum, so its time is added here: with 500
    // stored, a start at 1000 and `now` at 1060, the result is 560.
    bool holds = property == rules::WONDER_OCCUPY_TIME && kingdom && kingdom->alliance_id() == allianceId;
    return lookUp(alliance.statistics(), property) + (holds ? int64_t(world.now()) - kingdom->start_time() : 0);
}

void countHolding(World& world, int64_t allianceId, int64_t seconds) {
    // The check comes first because `edit` would create an alliance that does not exist.
    if (world.find<state::Alliance>(allianceId))
        (*world.edit<state::Alliance>(allianceId).mutable_statistics())[rules::WONDER_OCCUPY_TIME] += seconds;
}

}  // namespace server
