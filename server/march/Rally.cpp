/*
 * Runs a rally from its announcement to its end. A rally has no record of its own: it consists of
 * the legs that name the same leader, and rallyLegs gathers them anew, the leader's first. Members
 * walk to the leader, wait in arriveAtRally with the leader's clock, and setOff turns the waiting
 * legs into one army with a common duration. The attackers' alliance sees these legs, while the
 * defenders' alliance sees its own garrison. Each way of ending a rally notifies both alliances,
 * and leaveRally and cancelRally then send the troops home.
 */
#include "server/march/Rally.h"

#include <algorithm>
#include <map>

#include "rules/Numbers.h"
#include "server/Alliance.h"
#include "server/Buffs.h"
#include "server/Deeds.h"
#include "server/Mail.h"
#include "server/Stocks.h"
#include "server/march/Garrison.h"
#include "server/march/News.h"

namespace server {

using namespace rules;
using msg::AllianceNotifyMessageResp;

namespace {

int64_t attackersOf(const Leg& leader) { return leader.player_info().alliance_id(); }
// The defending alliance; 0 when the city has moved away or belongs to a friend.
int64_t defendersOf(const World& world, const Leg& leader) {
    const Player* target = world.findPlayer(leader.target_user_id());
    // The headquarters cannot move, so just a city is compared with the destination.
    bool isThere = isToHeadquarters(leader) || (target && cityOf(*target) == Place(leader.dest()));
    return isThere && !isAgainstFriend(leader) ? leader.target_player_info().alliance_id() : 0;
}

// The head describes the same rally for both sides; room and legs are those of the side that will
// see the record.
msg::RallyRecord recordOf(const Leg& leader, int64_t room, const std::vector<Leg>& legs) {
    msg::RallyRecord record;
    auto& head = *record.mutable_rally_info();
    head.set_rally_id(leader.rally_id());
    head.set_march_type(leader.march_type());
    *head.mutable_player_info() = leader.player_info();
    *head.mutable_target_player_info() = leader.target_player_info();
    *head.mutable_dest_pos() = leader.dest();
    head.set_start_time(leader.start_time());
    head.set_duration(leader.duration());
    head.set_max_troop_num(room);
    for (const Leg& leg : legs) *record.add_rally_marches() = leg;
    return record;
}

msg::RallyRecord attackOf(const World& world, const Leg& leader) {
    return recordOf(leader, roomOfRally(world, leader), rallyLegs(world, leader.user_id()));
}

// Returns the rally as its defenders see it: with their own garrison, not the attacking army.
msg::RallyRecord defenceOf(const World& world, const Leg& leader) {
    const Player* target = world.findPlayer(leader.target_user_id());
    Garrison garrison = target ? Garrison::ofCity(world, *target) : Garrison::ofHeadquarters(world, leader.dest().d());
    return recordOf(leader, garrison.capacity, garrison.all());
}

void disperse(World& world, const Leg& leader) {
    int kind = isToHeadquarters(leader) ? MailKind::headquartersRallyCancelled : MailKind::rallyCancelled;
    // The list is complete before the first leg goes home, so the members are still reached after
    // the leader's leg has ended. Mail goes to owners whose leg has troops or a commander.
    for (const Leg& leg : rallyLegs(world, leader.user_id())) {
        goHome(world, leg);
        if (isAlive(leg)) sendMail(world, leg.user_id(), kind, {leader.player_info().name(), leader.target_player_info().name()});
    }
}

const OnSync addRallies{[](World& world, Player& player, msg::SyncDateResp& resp) {
    // Needed because defendersOf gives 0 for nobody, which would match the 0 of a player without
    // an alliance.
    if (!allianceOf(player)) return;
    for (const Leg& leader : legsWhere(world, leadsRally)) {
        if (attackersOf(leader) == allianceOf(player)) *resp.mutable_alliance_data()->add_rallies() = attackOf(world, leader);
        if (defendersOf(world, leader) == allianceOf(player))
            *resp.mutable_alliance_data()->add_defend_rallies() = defenceOf(world, leader);
    }
}};

// When the target city moves, a waiting rally is disbanded, and the warning of one on its way is withdrawn.
const OnChange targetMoves{[](World& world, const Player* before, Player& player) {
    if (!before || cityOf(*before) == cityOf(player)) return;
    for (const Leg& leader : legsWhere(world, leadsRally))
        if (leader.target_user_id() == idOf(player))
            leader.march_type() == MARCH_ENCAMP_RALLY ? leaveRally(world, leader) : endDefence(world, leader);
}};

// Updates the name of a player in their camps and rallies.
const OnChange followName{[](World& world, const Player* before, Player& player) {
    if (!before || nameOf(*before) == nameOf(player)) return;
    auto isNamed = [&](const Leg& leg) { return leg.user_id() == idOf(player) && (isCamp(leg.march_type()) || leadsRally(leg)); };
    for (Leg& leg : legsWhere(world, isNamed)) {
        // A leg holds its own copy of the owner's name, so it must be replaced and saved here
        // before the change is told.
        leg.mutable_player_info()->set_name(nameOf(player));
        keepLeg(world, leg);
        tellChange(world, leg);
    }
}};

// Sends home the members of a rally whose leader was lost.
const OnOpen disband{[](World& world) {
    for (const Leg& leg : legsWhere(world, isInRally))
        if (!leadsRally(rallyLegs(world, leg.rally_user_id()).front())) goHome(world, leg);
}};

}  // namespace

// The result includes members still on their way to the leader. After the leader, the legs stay in
// the order of their ids, since the partition is stable.
std::vector<Leg> rallyLegs(const World& world, int64_t leaderId) {
    auto legs = legsWhere(world, [leaderId](const Leg& leg) { return isInRally(leg) && leg.rally_user_id() == leaderId; });
    std::ranges::stable_partition(legs, leadsRally);
    return legs;
}

// Adds up each kind over all legs and lists the kinds in ascending order: 100 of kind 1 in one leg
// and 50 in another give a single entry of 150.
std::vector<Amount> sumTroops(const std::vector<Leg>& legs) {
    std::map<int, int64_t> sums;
    for (const Leg& leg : legs)
        for (auto [kind, num] : getTroops(leg)) sums[kind] += num;
    std::vector<Amount> troops;
    for (auto [kind, num] : sums) troops.push_back({kind, num});
    return troops;
}

int64_t roomOfRally(const World& world, const Leg& leader) {
    const Player& player = *world.findPlayer(leader.user_id());
    int buff = isToHeadquarters(leader) ? BuffDescIdConfig::rallyOnHQLimit : BuffDescIdConfig::rallyOnCityLimit;
    return MathFloor(getEffect(BUILDING_ID_CONCACT_CENTER, maxLevel(player, BUILDING_ID_CONCACT_CENTER)) +
                     buffsOf(player).one(buff));
}

msg::RallyMember memberOf(int64_t rallyId, const Leg& leg) {
    msg::RallyMember member;
    member.set_rally_id(rallyId);
    *member.mutable_march_info() = leg;
    return member;
}

// Attackers without an alliance have id 0 and are nobody's friends, even if the target has no
// alliance either.
bool isAgainstFriend(const Leg& leader) {
    return attackersOf(leader) && attackersOf(leader) == leader.target_player_info().alliance_id();
}

void beginDefence(World& world, const Leg& leader) {
    AllianceNotifyMessageResp news;
    *news.add_defend_rallies() = defenceOf(world, leader);
    tellAlliance(world, defendersOf(world, leader), news);
}

void endDefence(World& world, const Leg& leader) {
    AllianceNotifyMessageResp news;
    news.add_cancel_defends(leader.rally_id());
    // The alliance is taken from the leg, not from defendersOf, which gives 0 once the city has
    // moved or become a friend's, when this message is needed. For the same reason, retarget calls
    // this before it replaces the target.
    tellAlliance(world, leader.target_player_info().alliance_id(), news);
}

void announceRally(World& world, const Leg& leader) {
    AllianceNotifyMessageResp news;
    *news.add_rallies() = attackOf(world, leader);
    tellAlliance(world, attackersOf(leader), news);
    beginDefence(world, leader);
}

void arriveAtRally(World& world, const Leg& member) {
    std::vector<Leg> legs = rallyLegs(world, member.rally_user_id());
    // The leader may have left while this member was walking; the troops then turn back instead of
    // waiting for nobody.
    if (legs.empty() || !leadsRally(legs.front())) return goHome(world, member);
    const Leg& leader = legs.front();
    Leg waiting = nextLeg(world, member, MARCH_ENCAMP_RALLY, leader.src());
    *waiting.mutable_dest() = leader.dest();
    // The member takes over the leader's clock and not its own arrival: if the leader started at
    // 1000 for 300 seconds, a member arriving at 1120 also waits until 1300.
    waiting.set_start_time(leader.start_time());
    waiting.set_duration(leader.duration());
    goOn(world, member, waiting);
}

void setOff(World& world, const Leg& leader) {
    for (const Leg& leg : rallyLegs(world, leader.user_id()))
        if (leg.march_type() == MARCH_RALLY) leaveRally(world, leg);  // these troops come too late for the rally
    // Read again, so that those just sent home count neither for the speed nor for the army.
    std::vector<Leg> legs = rallyLegs(world, leader.user_id());

    const Player& player = *world.findPlayer(leader.user_id());
    SpeedBuffs buffs = speedBuffsOf(player, leader);
    // The whole army marches with the leader's buffs, plus the one for rallies on this kind of
    // target. Speed is computed once from the summed troops, so all legs get the same duration and
    // arrive together.
    buffs.troopSpeed += buffsOf(player).one(isToHeadquarters(leader) ? BuffDescIdConfig::rallyMarchSpeedOnHQ
                                                                     : BuffDescIdConfig::rallyMarchSpeedOnCity);
    double time = MarchRoute(leader.src(), leader.dest()).getMarchTime(getMarchSpeed(MARCH_RALLY_OCCUPY, sumTroops(legs), buffs));
    Leg marching;
    for (const Leg& leg : legs) {
        Leg army = nextLeg(world, leg, MARCH_RALLY_OCCUPY, leader.src());
        army.set_duration(MathCeil(time));
        army = goOn(world, leg, army);
        // goOn gives the leg a new id and type, so the messages below need the leader's new leg,
        // not the ended one.
        if (leadsRally(army)) marching = army;
        tellDeed(world, upToDate(world, leg.user_id()), {leadsRally(leg) ? Deed::ledRally : Deed::joinedRally});
    }

    // Both records are built after the loop, when each member's marching leg has been saved.
    AllianceNotifyMessageResp attack, defence;
    *attack.add_modified_rallies() = attackOf(world, marching);
    *defence.add_modified_defend_rallies() = defenceOf(world, marching);
    tellAlliance(world, attackersOf(leader), attack);
    tellAlliance(world, defendersOf(world, marching), defence);
    warnKing(world, marching);
}

// Tells both alliances that the rally is over but moves no troops; the caller must deal with the
// legs.
void finishRally(World& world, const Leg& leader) {
    AllianceNotifyMessageResp news;
    news.add_finished_rallies(leader.rally_id());
    tellAlliance(world, attackersOf(leader), news);
    endDefence(world, leader);
}

// Differs from leaveRally by a leader in the message to the attackers, which is a cancellation and
// not a finish.
void cancelRally(World& world, const Leg& leader) {
    AllianceNotifyMessageResp news;
    news.add_cancel_rallies(leader.rally_id());
    tellAlliance(world, attackersOf(leader), news);
    endDefence(world, leader);
    disperse(world, leader);
}

void leaveRally(World& world, const Leg& leg) {
    // A rally cannot go on without its leader, so the leader's leaving sends everybody home. Any
    // other member leaves alone.
    if (leadsRally(leg)) {
        finishRally(world, leg);
        return disperse(world, leg);
    }
    AllianceNotifyMessageResp news;
    *news.add_cancel_rally_member() = memberOf(leg.rally_id(), leg);
    tellAlliance(world, attackersOf(leg), news);
    goHome(world, leg);
}

}  // namespace server
