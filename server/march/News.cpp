/*
 * Turns each start, change or end of a leg into messages for the owner, onlookers on the map,
 * radars of the targets, hosts of reinforcements, and alliances in a rally. The three tell
 * functions lead to tellOthers, which passes the leg to one function per audience, and each of
 * these decides by itself whether the leg matters to it. Radar warnings also depend on things
 * other than legs: observers of moving cities and camps, retarget and exchangeWarnings send or
 * withdraw them when the target or an alliance changes. For a full sync, the warnings are computed
 * again from the saved legs.
 */
#include "server/march/News.h"

#include <algorithm>
#include <map>

#include "proto/push.pb.h"
#include "rules/Troops.h"
#include "server/Alliance.h"
#include "server/Map.h"
#include "server/march/Garrison.h"
#include "server/march/Rally.h"

namespace server {

using namespace rules;

namespace {

enum class Step { start, change, end };

// --- onlookers

bool followsLeader(const Leg& leg) { return leg.march_type() == MARCH_RALLY_OCCUPY && !leg.is_back() && !leadsRally(leg); }

// Camps inside a city or a rally are hidden, and so are the members of a rally that has set off:
// its leader's leg stands for all of them.
bool isSeen(const Leg& leg) {
    return leg.march_type() != MARCH_ENCAMP_REINFORCE && leg.march_type() != MARCH_ENCAMP_RALLY && !followsLeader(leg);
}

// A leg as others see it: with its owner's current name and alliance, and a rally with all its troops.
Leg asSeen(const World& world, Leg leg) {
    *leg.mutable_player_info() = playerInfo(world, *world.findPlayer(leg.user_id()));
    // The members' legs are hidden, so their troops must be added here: a leader with 100 and two
    // members with 200 and 300 of the same kind appear as 600.
    if (leg.march_type() == MARCH_RALLY_OCCUPY && leadsRally(leg))
        setTroops(*leg.mutable_troop_info(), sumTroops(rallyLegs(world, leg.user_id())));
    return leg;
}

void tellOnlookers(World& world, const Leg& leg, Step step) {
    if (!isSeen(leg)) return;
    msg::NotifyMessageResp news;
    Leg seen = asSeen(world, leg);
    if (step == Step::start) *news.add_march_infos() = seen;
    if (step == Step::change) *news.add_modify_march_infos() = seen;
    if (step == Step::end) *news.add_lose_march_infos() = seen;
    tellWatchers(world, leg.src().d(), news);
}

// --- radars

bool holds(const Leg& leg, Place tile) {
    return (leg.march_type() == MARCH_ENCAMP_MAP || leg.march_type() == MARCH_ENCAMP_RESOURCE) && Place(leg.src()) == tile;
}

// Whether a leg's target is this player, or the headquarters that their alliance holds. Of marches by allies, only help counts.
bool isMeantFor(const Leg& leg, const Player& owner, const Player& player) {
    // Reinforcements and resource help are the marches that allies are told of; any other march
    // between allies stops at the next line.
    bool helps = reinforces(leg) || leg.march_type() == MARCH_RESOURCE_HELP;
    if (!helps && areAllies(owner, player)) return false;
    if (!isToHeadquarters(leg)) return leg.target_user_id() == idOf(player);
    // The alliance recorded in the leg is compared here, not the target's user id. A player
    // without an alliance has id 0 and must not match a headquarters whose holder has none either.
    return allianceOf(player) && allianceOf(player) == leg.target_player_info().alliance_id();
}
bool isMeantFor(const World& world, const Leg& leg, const Player& player) {
    return isMeantFor(leg, *world.findPlayer(leg.user_id()), player);
}
// Like `isMeantFor`, but for the state before the current change.
bool wasMeantFor(const World& world, const Leg& leg, const Player& player) {
    return isMeantFor(leg, world.asBefore(*world.findPlayer(leg.user_id())), world.asBefore(player));
}

// A player is at a place with their city or with a camp or gatherer that holds the tile.
bool isThere(const Player& player, Place place) {
    const auto& legs = player.game().troop_info().march_info();
    return cityOf(player) == place || std::ranges::any_of(legs, [place](auto& leg) { return holds(leg, place); });
}

// Warnings are for marches on the way out. MARCH_RALLY is left out because it leads to the rally's
// leader, not to the target, and isSeen drops followers, so a rally on its way gives one warning.
bool warns(const Leg& leg) {
    return isWalking(leg.march_type()) && !leg.is_back() && leg.march_type() != MARCH_RALLY && isSeen(leg);
}

// Whether the target is troops on the map, not a city or headquarters.
bool isConflict(const Leg& leg) {
    // The position in the target info is where the target's city was when it was aimed at. With
    // that city at 10, 10, a march to the player's camp at 12, 15 is a conflict, and a march to
    // 10, 10 is not.
    return !isToHeadquarters(leg) && Place(leg.dest()) != Place(leg.target_player_info().position());
}

// Whether the target player is at the destination. Always true for the headquarters.
bool concernsAnybody(const World& world, const Leg& leg) {
    const Player* target = world.findPlayer(leg.target_user_id());
    return isToHeadquarters(leg) || (target && isThere(*target, leg.dest()));
}

// Built from the leg as others see it, so the warning of a rally counts all its troops. A leg
// without an end time is given 0.
msg::RadarEntry warningOf(const World& world, const Leg& own) {
    Leg leg = asSeen(world, own);
    const Player& owner = *world.findPlayer(leg.user_id());
    const auto& user = owner.game().user_info();
    msg::RadarEntry warning;
    auto& base = *warning.mutable_scount_base_message();
    base.set_march_id(leg.march_id());
    base.set_march_type(leg.march_type());
    base.set_hero_name(user.name());
    base.set_alliance_name(user.user_alliance_info().name());
    base.set_alliance_small_name(user.user_alliance_info().abbr());
    *base.mutable_world_postion() = user.position();
    *base.mutable_dest_postion() = leg.dest();
    base.set_end_time(getEndTime(leg).value_or(0));
    base.set_total_numer(getTroopNumber(leg));
    if (hasCommander(leg)) warning.set_hero_level(owner.game().hero_syns().level());

    // The client gets each kind and also a sum per troop type: two kinds of one type with 100 and
    // 50 give two entries and one total of 150.
    std::map<int, int64_t> classes;
    for (auto [kind, num] : getTroops(leg)) {
        auto& troop = *warning.add_scount_troop_info();
        troop.set_id(kind);
        troop.set_numer(num);
        classes[troopConfig.at(kind).troopType] += num;
    }
    for (auto [troopType, num] : classes) {
        auto& total = *warning.add_scount_troop_total();
        total.set_troop_type(troopType);
        total.set_total_numer(num);
    }
    return warning;
}

msg::UserNotifyMessageResp radarNews(const World& world, const Leg& leg, Step step) {
    msg::UserNotifyMessageResp news;
    bool conflict = isConflict(leg);
    // An end carries just the id, and the list it is removed from is chosen by isConflict. The leg
    // must therefore give the same answer here as it did when the warning was sent.
    if (step == Step::end) conflict ? news.add_lose_conflict_marches(leg.march_id()) : news.add_lose_defendes(leg.march_id());
    else if (step == Step::start) *(conflict ? news.add_conflict_marches() : news.add_defends()) = warningOf(world, leg);
    else *(conflict ? news.add_modify_conflict_marches() : news.add_modify_defends()) = warningOf(world, leg);
    return news;
}

// Updates a march on the radars of the players for whom it is meant. Its end is also sent to those who were warned but are no
// longer concerned.
void tellRadars(World& world, const Leg& leg, Step step) {
    // At an end the target may already have left the destination, so concernsAnybody is not asked;
    // otherwise the warning would stay on the radar.
    if (!warns(leg) || (step != Step::end && !concernsAnybody(world, leg))) return;
    auto news = radarNews(world, leg, step);
    for (const auto& [userId, player] : world.all())
        if (isMeantFor(world, leg, player) || (step == Step::end && wasMeantFor(world, leg, player)))
            tellPlayer(world, userId, news);
}

// Updates the warnings of marches to a place when the player's city or camp gets there or leaves it.
void followTarget(World& world, int64_t userId, Place place, Step step) {
    // At a start, tellRadars still checks that the target is at the place, so the move must be
    // visible in the world before this is called.
    for (const Leg& leg : legsWhere(world, warns))
        if (leg.target_user_id() == userId && Place(leg.dest()) == place) tellRadars(world, leg, step);
}
const OnChange cityMoves{[](World& world, const Player* before, Player& player) {
    // Without an earlier state there is no old place to compare with. After a move, warnings for
    // the old place are withdrawn before those for the new place are sent.
    if (!before || cityOf(*before) == cityOf(player)) return;
    followTarget(world, idOf(player), cityOf(*before), Step::end);
    followTarget(world, idOf(player), cityOf(player), Step::start);
}};
const OnLeg campMoves{[](World& world, const Leg& ended, const Leg* next) {
    // The leg is compared with its own start, so this just asks whether it is a camp or a
    // gatherer, which stands where it starts.
    if (holds(ended, ended.src())) followTarget(world, ended.user_id(), ended.src(), Step::end);
    if (next && holds(*next, next->src())) followTarget(world, next->user_id(), next->src(), Step::start);
}};

// --- garrisons and rallies

void tellHost(World& world, const Leg& leg, Step step) {
    if (leg.march_type() != MARCH_ENCAMP_REINFORCE) return;
    msg::UserNotifyMessageResp news;
    // A start sends the new reinforcement. A change sends the removal alone, and an end sends the
    // removal together with the recall.
    if (step == Step::start) *news.add_new_reinforces() = leg;
    else news.add_lose_defendes(leg.march_id());  // makes an open embassy reload its list
    if (step == Step::end) *news.add_recall_reinforces() = leg;
    for (const auto& [userId, player] : world.all())
        if (isMeantFor(world, leg, player)) tellPlayer(world, userId, news);
}

// If a rally is aimed at the place that reinforcements are for, notifies the defending alliance of them.
void tellDefenders(World& world, const Leg& leg, Step step) {
    // The reinforced place may be the target of several rallies, and the defenders of each one get
    // a message with that rally's id.
    if (!reinforces(leg)) return;
    for (const Leg& rally : legsWhere(world, leadsRally)) {
        if (Place(rally.dest()) != Place(leg.dest())) continue;
        msg::AllianceNotifyMessageResp news;
        auto member = memberOf(rally.user_id(), leg);
        if (step == Step::start) *news.add_new_defend_member() = member;
        if (step == Step::change) *news.add_modify_defend_member() = member;
        if (step == Step::end) *news.add_recall_defend_member() = member;
        tellAlliance(world, rally.target_player_info().alliance_id(), news);
    }
}

void tellRally(World& world, const Leg& leg, Step step) {
    // The start of a rally is announced as a whole by announceRally, so the leader is not also
    // reported as a new member. Ends are left to the functions in Rally.cpp, which know whether a
    // member left or the rally is over.
    bool isToldWithRally = leadsRally(leg) && step == Step::start;
    if (!isInRally(leg) || isToldWithRally || followsLeader(leg) || step == Step::end) return;
    msg::AllianceNotifyMessageResp news;
    *(step == Step::start ? news.add_new_rally_member() : news.add_modify_rally_member()) = memberOf(leg.rally_id(), leg);
    tellAlliance(world, leg.player_info().alliance_id(), news);
}

void tellOthers(World& world, const Leg& leg, Step step) {
    for (auto tell : {tellOnlookers, tellRadars, tellHost, tellDefenders, tellRally}) tell(world, leg, step);
}

// Both the sync and isNeededByMarches use this list, so a radar counts as needed exactly while
// there is a warning to show on it.
std::vector<Leg> comingAt(const World& world, const Player& player) {
    return legsWhere(world,
                     [&](const Leg& leg) { return warns(leg) && isMeantFor(world, leg, player) && concernsAnybody(world, leg); });
}

const OnSync addWarnings{[](World& world, Player& player, msg::SyncDateResp& resp) {
    auto& radar = *resp.mutable_troop_info();
    for (const Leg& leg : comingAt(world, player))
        *(isConflict(leg) ? radar.add_conflicts() : radar.add_defends()) = warningOf(world, leg);
}};

}  // namespace

void tellStart(World& world, const Leg& leg) {
    msg::UserNotifyMessageResp news;
    *news.add_my_march() = leg;
    bool wasAnswered = leg.march_type() == MARCH_SCOUT && !leg.is_back();  // the client takes a scout from the answer
    if (!wasAnswered) tellPlayer(world, leg.user_id(), news);
    tellOthers(world, leg, Step::start);
}

void tellChange(World& world, const Leg& leg) { tellOthers(world, leg, Step::change); }

// Notifies the owner of a reinforcement's end only if it has turned back: the client takes this message for a return, and notices
// an arrival by itself.
void tellEnd(World& world, const Leg& leg, Ending how) {
    msg::UserNotifyMessageResp news;
    *news.add_lose_march() = leg;
    if (leg.march_type() != MARCH_REINFORCE || how == Ending::turned) tellPlayer(world, leg.user_id(), news);
    tellOthers(world, leg, Step::end);
}

void retarget(World& world, Leg leg, const msg::PlayerInfo& target) {
    // For the headquarters, the alliance in the target info decides who is warned, so the old
    // holder's warning must be withdrawn before the info is replaced and the new one sent after it
    // is saved. For other places the target's user id decides, and it is not in that info.
    bool otherRadars = isToHeadquarters(leg);
    if (otherRadars) tellRadars(world, leg, Step::end);
    if (leadsRally(leg)) endDefence(world, leg);
    // The old position is put back because isConflict compares it with the destination. With the
    // target's present position, a march to a city that has since moved would change lists.
    msg::Point aimedAt = leg.target_player_info().position();
    *leg.mutable_target_player_info() = target;
    *leg.mutable_target_player_info()->mutable_position() = aimedAt;
    // Saved before the rally is dealt with, since leaveRally reads its legs from the world again.
    keepLeg(world, leg);
    if (otherRadars) tellRadars(world, leg, Step::start);
    if (!leadsRally(leg)) return;
    if (leg.march_type() == MARCH_ENCAMP_RALLY && isAgainstFriend(leg)) leaveRally(world, leg);
    else beginDefence(world, leg);
}

void exchangeWarnings(World& world, const Player& player) {
    for (const Leg& leg : legsWhere(world, [&](const Leg& leg) { return warns(leg) && concernsAnybody(world, leg); }))
        for (const auto& [userId, other] : world.all()) {
            // A change of alliance can alter just the pairs in which this player owns the march or
            // receives the warning.
            if (leg.user_id() != idOf(player) && userId != idOf(player)) continue;
            bool isMeant = isMeantFor(world, leg, other);
            // Messages go out just where the answer has changed. If the owner joins the target's
            // alliance, an attack was meant for the target and no longer is, so its warning ends;
            // if the owner leaves, it starts.
            if (isMeant != wasMeantFor(world, leg, other))
                tellPlayer(world, userId, radarNews(world, leg, isMeant ? Step::start : Step::end));
        }
}

std::vector<Leg> legsInSight(const World& world) {
    std::vector<Leg> legs = legsWhere(world, isSeen);
    for (Leg& leg : legs) leg = asSeen(world, leg);
    return legs;
}

// Says whether marches currently depend on a building: warnings on the radar, a garrison for the
// embassy, or a rally led by the player.
bool isNeededByMarches(const World& world, const Player& player, int building) {
    switch (building) {
        case BUILDING_ID_RADAR:
            return !comingAt(world, player).empty();
        case BUILDING_ID_EMBASSY:
            return !Garrison::ofCity(world, player).all().empty();
        case BUILDING_ID_CONCACT_CENTER:
            return !rallyLegs(world, idOf(player)).empty();
        default:
            return false;
    }
}

}  // namespace server
