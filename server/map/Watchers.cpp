// Which parts of the map each player watches, and how other players see a player.
#include "proto/Notifies.h"
#include "rules/Buildings.h"
#include "server/Buffs.h"
#include "server/Map.h"
#include "server/Prison.h"
#include "server/Stocks.h"
#include "state/alliance.pb.h"

namespace server {

namespace {
// This is kept in memory outside the World, so it starts empty with the process. The units are
// sorted, which the search by area below relies on.
std::map<int64_t, std::set<rules::MapUnit>> watched;  // by player
}

void watch(int64_t userId, rules::MapUnit unit) { watched[userId].insert(unit); }
void stopWatching(int64_t userId, rules::MapUnit unit) { watched[userId].erase(unit); }
void stopWatching(int64_t userId) { watched.erase(userId); }
// Checks for the player first, because at() throws for one who watches nothing, and operator[]
// would add an empty entry.
bool watches(int64_t userId, rules::MapUnit unit) { return watched.contains(userId) && watched.at(userId).contains(unit); }

void tellWatchers(World& world, Place place, const msg::NotifyMessageResp& news) {
    for (auto& [userId, units] : watched)
        if (units.contains(rules::MapUnit::of(place))) world.push(userId, msg::REQUEST_NOTIFY_ID::COMMON_ID.id, news);
}

// Tells players who watch at least one unit of the area, once however many they watch. The first
// unit from (area, 0, 0) on decides: for a player who watches areas 3 and 7, a search for 5 finds
// a unit of 7, which does not match.
void tellWatchers(World& world, int area, const msg::NotifyMessageResp& news) {
    for (auto& [userId, units] : watched)
        if (auto first = units.lower_bound({area, 0, 0}); first != units.end() && first->d == area)
            world.push(userId, msg::REQUEST_NOTIFY_ID::COMMON_ID.id, news);
}

// Builds the view of a player that goes into map answers and notifications. tellCity compares it
// to detect changes, so a field added here also triggers news unless lookOf clears it.
msg::PlayerInfo playerInfo(const World& world, const Player& player) {
    const auto& user = player.game().user_info();
    msg::PlayerInfo info;
    info.set_player_id(user.id());
    info.set_name(user.name());
    info.set_city_name(user.city_name());
    info.set_icon_id(user.icon_id());
    info.set_announcement(user.announcement());
    *info.mutable_position() = user.position();
    info.set_city_level(maxLevel(player, rules::BUILDING_ID_STRONG_HOLD));
    info.set_kingdom_title_id(user.kingdom_title_id());
    info.set_power(user.power());
    info.set_kill(user.kill());
    info.set_loyalty(user.loyalty());
    info.set_shield(hasShield(player));
    info.set_last_defend_time(user.last_defend_time());
    info.set_last_defend_victory(user.last_defend_victory());
    info.set_has_prions(bestPrisonerLevel(player) > 0);
    info.set_has_bounty(holdsBounty(player));

    // The alliance is written twice, as a nested message and as flat fields, and both must stay in
    // step.
    const auto& membership = user.user_alliance_info();
    auto& alliance = *info.mutable_alliance_info();
    alliance.set_id(membership.id());
    alliance.set_name(membership.name());
    alliance.set_abbr(membership.abbr());
    alliance.set_level(membership.level());
    info.set_alliance_id(membership.id());
    info.set_alliance_name(membership.name());
    info.set_alliance_abbr(membership.abbr());
    info.set_alliance_level(membership.level());
    // The colour is not part of the membership and comes from the alliance's own record. Without
    // such a record it stays unset.
    if (const auto record = world.find<state::Alliance>(membership.id())) info.set_color(record->info().color());
    return info;
}

}  // namespace server
