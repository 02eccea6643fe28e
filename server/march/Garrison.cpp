/*
 * Manages the marches that reinforce a city or the headquarters: who may stay, how many fit, and
 * when they must leave. A Garrison isn't stored but gathered from the current legs on each
 * request, so it can't go stale in the world, though a copy in hand can. station uses it to admit
 * or reject an arriving leg. Two listeners send guests home when a host moves or changes alliance
 * or when a truce begins, and headquartersChanged sorts the marches anew for the current holder.
 */
#include "server/march/Garrison.h"

#include "rules/Constants.h"
#include "rules/Numbers.h"
#include "server/Alliance.h"
#include "server/Buffs.h"
#include "server/Kingdom.h"
#include "server/Mail.h"
#include "server/Map.h"
#include "server/Stocks.h"
#include "server/march/News.h"
#include "server/march/Rally.h"

namespace server {

using namespace rules;

namespace {

// A leg belongs here if both its destination and its target player match. For the headquarters the
// host is 0, as there is no player to visit.
Garrison filled(const World& world, Garrison garrison, int64_t hostId) {
    for (Leg& leg : legsWhere(world, reinforces))
        if (Place(leg.dest()) == garrison.place && leg.target_user_id() == hostId)
            (leg.march_type() == MARCH_REINFORCE ? garrison.coming : garrison.stationed).push_back(std::move(leg));
    return garrison;
}

void sendHome(World& world, const std::function<bool(const Leg&)>& which) {
    for (const Leg& leg : legsWhere(world, [&](const Leg& leg) { return reinforces(leg) && which(leg); })) goHome(world, leg);
}

// Works in both directions: reinforcements the player sent and those sent to the player go home,
// and the player's own legs leave their rallies.
void partWithAllies(World& world, int64_t userId) {
    sendHome(world, [userId](const Leg& leg) { return leg.user_id() == userId || leg.target_user_id() == userId; });
    for (const Leg& leg : legsWhere(world, [userId](const Leg& leg) { return isInRally(leg) && leg.user_id() == userId; }))
        leaveRally(world, leg);
}

const OnChange followHost{[](World& world, const Player* before, Player& player) {
    // Without an earlier state there is nothing to compare with.
    if (!before) return;
    int64_t userId = idOf(player);
    // A move affects just the guests of this player; reinforcements the player has sent elsewhere
    // stay.
    if (cityOf(*before) != cityOf(player)) sendHome(world, [userId](const Leg& leg) { return leg.target_user_id() == userId; });
    if (allianceOf(*before) == allianceOf(player)) return;
    exchangeWarnings(world, player);
    partWithAllies(world, userId);
    // Rallies against this player go on, but the target information they carry has to show the new
    // alliance.
    for (const Leg& rally : legsWhere(world, leadsRally))
        if (rally.target_user_id() == userId) retarget(world, rally, playerInfo(world, player));
}};

const OnTruce garrisonGoesHome{[](World& world, int area) {
    sendHome(world, [area](const Leg& leg) { return Place(leg.dest()) == getKingDomPosition(area); });
}};

}  // namespace

// Without a usable embassy the capacity is 0, even if a buff would add room. With an effect of
// 1000 and a buff of 200 it is 1200.
Garrison Garrison::ofCity(const World& world, const Player& host) {
    int level = usableLevel(host, BUILDING_ID_EMBASSY);
    double room = getEffect(BUILDING_ID_EMBASSY, level) + buffsOf(host).one(BuffDescIdConfig::reinforceOnCityLimit);
    return filled(world, {cityOf(host), allianceOf(host), level ? MathFloor(room) : 0}, idOf(host));
}

Garrison Garrison::ofHeadquarters(const World& world, int area) {
    Headquarters headquarters = headquartersOf(world, area);
    const Player* king = world.findPlayer(headquarters.kingId);
    double room = constant(Constant::headquarterMaxNumb) + (king ? buffsOf(*king).one(BuffDescIdConfig::reinforceOnHQLimit) : 0);
    // Outside of war nobody is welcome: station turns legs away when the alliance is 0.
    int64_t welcome = headquarters.phase == KingDomState::WAR ? headquarters.allianceId : 0;
    return filled(world, {getKingDomPosition(area), welcome, MathFloor(room)}, 0);
}

std::vector<Leg> Garrison::all() const {
    std::vector<Leg> legs = stationed;
    legs.insert(legs.end(), coming.begin(), coming.end());
    return legs;
}

// Both limits must hold. With a capacity of 1000 and 700 troops there, 300 more fit but 301 don't.
// The caller chooses whether legs still under way count, by what it passes as `there`.
bool Garrison::hasRoom(const std::vector<Leg>& there, int64_t troops) const {
    return int(there.size()) < constant(Constant::reinforcerCapacity) && countTroops(there) + troops <= capacity;
}

msg::PlayerInfo holderOf(const World& world, int area) {
    const Player* king = world.findPlayer(headquartersOf(world, area).kingId);
    // Without a king the information is empty, which clears the former holder from a leg.
    return king ? playerInfo(world, *king) : msg::PlayerInfo();
}

void station(World& world, const Leg& leg) {
    int area = leg.dest().d();
    const Player* host = world.findPlayer(leg.target_user_id());
    Garrison garrison = host ? Garrison::ofCity(world, *host) : Garrison::ofHeadquarters(world, area);
    // The first test is needed because two players without an alliance would otherwise match with
    // 0.
    bool welcome = garrison.allianceId && garrison.allianceId == allianceOf(*world.findPlayer(leg.user_id()));
    // Checked on arrival, since host and room may have changed on the way. Just the stationed legs
    // count, as the arriving one is itself still among the coming.
    if (!welcome || !garrison.hasRoom(garrison.stationed, getTroopNumber(leg))) return goHome(world, leg);
    Leg camp = nextLeg(world, leg, MARCH_ENCAMP_REINFORCE, garrison.place);
    camp.clear_rally_id();
    camp.clear_rally_user_id();
    if (!host) *camp.mutable_target_player_info() = holderOf(world, area);
    goOn(world, leg, camp);
}

// Expects the new holder to be in place already, because it reads alliance and king from the
// world. Legs on their way back are left alone.
void headquartersChanged(World& world, int area) {
    auto isMeantForIt = [area](const Leg& leg) { return !leg.is_back() && Place(leg.dest()) == getKingDomPosition(area); };
    int64_t holders = headquartersOf(world, area).allianceId;
    for (const Leg& leg : legsWhere(world, isMeantForIt)) {
        bool isFriend = allianceOf(*world.findPlayer(leg.user_id())) == holders;
        if (reinforces(leg)) {
            if (!isFriend) goHome(world, leg);
            continue;
        }
        retarget(world, leg, holderOf(world, area));
        // Of a rally, the leading leg alone counts, so the king gets one warning and not one per
        // participant.
        bool attacks = leg.march_type() == MARCH_ATTACK || (leg.march_type() == MARCH_RALLY_OCCUPY && leadsRally(leg));
        if (attacks && !isFriend) warnKing(world, leg);
    }
}

void warnKing(World& world, const Leg& attacker) {
    // Callers may pass attacks on other targets too; these, and headquarters without a king, cause
    // no mail.
    if (!isToHeadquarters(attacker)) return;
    if (int64_t king = headquartersOf(world, attacker.dest().d()).kingId)
        sendMail(world, king, MailKind::headquartersAttacked, {attacker.player_info().name()});
}

}  // namespace server
