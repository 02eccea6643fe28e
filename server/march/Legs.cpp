/*
 * Moves marches from one leg to the next. Legs are saved with the player who owns them, and a leg
 * does not turn into another: goOn erases the old one, saves the next under a new id, then calls
 * the OnLeg observers with both. nextLeg copies a leg and resets its clock, setWay gives it a
 * destination and duration, and startLeg saves it. goHome combines these for the way back, and
 * endMarch serves marches without a next leg. Searches read the saved legs, so results depend on
 * what was ended or started before.
 */
#include "server/march/Legs.h"

#include <algorithm>

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "rules/Numbers.h"
#include "rules/Troops.h"
#include "server/Buffs.h"
#include "server/Economy.h"
#include "server/Map.h"
#include "server/Stocks.h"
#include "server/march/News.h"

namespace server {

using namespace rules;

namespace {

auto& legsOf(World& world, int64_t userId) {
    return *upToDate(world, userId).mutable_game()->mutable_troop_info()->mutable_march_info();
}

// The leg is erased before players are told, so searches made for the messages no longer find it.
// `leg` is read again after the erase, so it must be a copy and not a reference into the saved
// list.
void endLeg(World& world, const Leg& leg, Ending how) {
    auto& legs = legsOf(world, leg.user_id());
    legs.erase(std::remove_if(legs.begin(), legs.end(), [&](auto& other) { return other.march_id() == leg.march_id(); }),
               legs.end());
    tellEnd(world, leg, how);
}

// A camp goes back under the type of march that belongs to it, for example MARCH_ENCAMP_RALLY as
// MARCH_RALLY. Other types stay as they are.
int homewardType(int marchType) {
    switch (marchType) {
        case MARCH_ENCAMP_MAP:
        case MARCH_ENCAMP_RESOURCE:
            return MARCH_OCCUPY;
        case MARCH_ENCAMP_REINFORCE:
            return MARCH_REINFORCE;
        case MARCH_ENCAMP_RALLY:
            return MARCH_RALLY;
        default:
            return marchType;
    }
}

double allTroops(const BuffSums& buffs, int property) {
    return buffs.tri(BuffDescIdConfig::troopAndTrapAbility, TroopBufType::allTroop, property);
}

// Frees the tile of a gatherer, and loads what has been gathered. A march without troops carries nothing.
void leaveTile(World& world, const Leg& gatherer, Leg& home) {
    msg::MapResource tile = contentAt(world, gatherer.src()).tile;
    // The amount moves from the tile to the cargo: of a tile with 1000 and 300 gathered, 700 stay
    // and 300 are loaded.
    int64_t gathered = getTroopNumber(gatherer) ? getGathered(gatherer, world.now()) : 0;
    tile.set_capacity(tile.capacity() - gathered);
    tile.set_owner_id(0);
    tile.set_march_id(0);
    changeResource(world, tile);
    // The tile has been freed by now, even if nothing was gathered.
    if (!gathered) return;
    home.mutable_resource_info()->add_resource_type(tile.type());
    home.mutable_resource_info()->add_resource_num(gathered);
}

}  // namespace

Player& upToDate(World& world, int64_t userId) {
    Player* player = world.editPlayer(userId);
    if (!player) throw std::logic_error("a march refers to player " + std::to_string(userId) + ", who does not exist");
    produce(*player, world.now());
    return *player;
}

void tellPlayer(World& world, int64_t userId, const msg::UserNotifyMessageResp& news) {
    world.push(userId, msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
}

// --- finding legs

std::vector<Leg> legsWhere(const World& world, const std::function<bool(const Leg&)>& which) {
    std::vector<Leg> found;
    for (const auto& [userId, player] : world.all())
        for (const Leg& leg : player.game().troop_info().march_info())
            if (which(leg)) found.push_back(leg);
    std::ranges::sort(found, {}, &Leg::march_id);
    return found;
}

std::optional<Leg> findLeg(const World& world, int64_t marchId) {
    auto found = legsWhere(world, [marchId](const Leg& leg) { return leg.march_id() == marchId; });
    return found.empty() ? std::nullopt : std::optional(found.front());
}

int64_t countTroops(const std::vector<Leg>& legs) {
    int64_t sum = 0;
    for (const Leg& leg : legs) sum += getTroopNumber(leg);
    return sum;
}

// --- creating and ending legs

Leg nextLeg(const World& world, const Leg& leg, int marchType, Place src) {
    Leg next = leg;
    next.set_march_type(marchType);
    *next.mutable_src() = src.point();
    next.set_start_time(int64_t(world.now()));
    next.set_duration(0);
    next.clear_speed_up();
    next.clear_multiply();
    next.clear_collect_info();
    return next;
}

SpeedBuffs speedBuffsOf(const Player& owner, const Leg& leg) {
    return {allTroops(buffsOf(owner).forMarch(hasCommander(leg)), ProtoBufType::speed),
            buffAmount(getLevelBonus(BUILDING_ID_MARKET_PLACE, maxLevel(owner, BUILDING_ID_MARKET_PLACE)))};
}

void setWay(const World& world, Leg& leg, Place dest) {
    *leg.mutable_dest() = dest.point();
    // Type, start, troops and owner must be set before, since speed and route depend on them. The
    // time is rounded up: 10.2 becomes 11.
    double speed = getMarchSpeed(leg.march_type(), getTroops(leg), speedBuffsOf(*world.findPlayer(leg.user_id()), leg));
    leg.set_duration(MathCeil(MarchRoute(leg.src(), leg.dest()).getMarchTime(speed)));
}

int64_t loadOf(const Player& owner, const Leg& leg) {
    return getMaxLoaded(getTroops(leg), allTroops(buffsOf(owner).forMarch(hasCommander(leg)), ProtoBufType::load));
}

// The new id and the player info are in the returned leg, not in the caller's argument, so later
// steps must use the result.
Leg startLeg(World& world, Leg leg) {
    leg.set_march_id(world.next("march"));
    *leg.mutable_player_info() = playerInfo(world, *world.findPlayer(leg.user_id()));
    *legsOf(world, leg.user_id()).Add() = leg;
    tellStart(world, leg);
    return leg;
}

// A leg that has ended in the meantime matches nothing, and the change is dropped.
void keepLeg(World& world, const Leg& changed) {
    for (Leg& leg : legsOf(world, changed.user_id()))
        if (leg.march_id() == changed.march_id()) leg = changed;
}

void endMarch(World& world, const Leg& leg, Ending how) {
    endLeg(world, leg, how);
    OnLeg::tell(world, leg, nullptr);
}

Leg goOn(World& world, const Leg& leg, Leg next, Ending how) {
    endLeg(world, leg, how);
    next = startLeg(world, std::move(next));
    // The observers run last, when the old leg is gone and the next one is saved, so their own
    // searches see the new state.
    OnLeg::tell(world, leg, &next);
    return next;
}

void goHome(World& world, const Leg& leg) {
    int type = leg.march_type();
    Leg home = nextLeg(world, leg, homewardType(type), getCurCoord(leg, world.now()));
    home.set_is_back(true);
    if (type == MARCH_ENCAMP_RESOURCE) leaveTile(world, leg, home);
    if (type == MARCH_RESOURCE_HELP) home.mutable_resource_info()->clear_tax();  // due only on delivery
    bool needsNoTroops = type == MARCH_RESOURCE_HELP || type == MARCH_SCOUT;
    // This comes after leaveTile, so a gatherer with nothing left still frees its tile before its
    // march ends.
    if (!needsNoTroops && !isAlive(leg)) return endMarch(world, leg, Ending::turned);
    setWay(world, home, cityOf(*world.findPlayer(leg.user_id())));
    goOn(world, leg, home, Ending::turned);
}

void startRelease(World& world, Player& owner, Place from) {
    Leg leg;
    leg.set_user_id(idOf(owner));
    leg.set_is_back(true);
    leg = nextLeg(world, leg, MARCH_RELEASE, from);
    setWay(world, leg, cityOf(owner));
    startLeg(world, leg);
}

}  // namespace server
