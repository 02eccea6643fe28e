// Checks whether a march may set out, and takes its troops and costs from the city once all checks have passed.
#include <algorithm>
#include <set>

#include "proto/requests/March.h"
#include "rules/Commander.h"
#include "rules/Constants.h"
#include "rules/MapTables.h"
#include "rules/Numbers.h"
#include "rules/Troops.h"
#include "server/Alliance.h"
#include "server/Buffs.h"
#include "server/Handler.h"
#include "server/Kingdom.h"
#include "server/Map.h"
#include "server/Stocks.h"
#include "server/march/Garrison.h"
#include "server/march/Rally.h"
#include "server/march/Reports.h"

namespace server {

using namespace rules;

namespace {

// A requested march, and what it needs.
struct Plan {
    const World& world;
    const Player& player;
    const msg::DispatchTroopReq& req;
    Place dest;
    TileContent content;
    // The checks write to leg, cost and energy here and take nothing from the player, so a refused
    // march costs nothing. dispatch applies them at the end.
    Leg leg{};
    Resources cost{};
    int energy = 0;

    // Null when no player holds the place, as with free land or a rebel.
    const Player* holder() const { return world.findPlayer(content.userId); }
    // Whether the player whom the request names, if any, holds the place; 0 stands for a free place.
    bool isMeant() const { return !req.has_target_id() || req.target_id() == content.userId; }
    // The player's own places count as friendly too. The null test comes first because areAllies
    // needs a player.
    bool isFriendly() const { return holder() && (holder() == &player || areAllies(player, *holder())); }
    // Leaves out the player's own city, so nobody can send goods or reinforcements to themselves.
    bool isAllysCity() const { return content.kind == TileContent::city && holder() != &player && isFriendly(); }
    Headquarters headquarters() const { return headquartersOf(world, dest.d); }
};

// Each check returns 0 or an error. Of several errors, the one that is hardest for the player to remedy comes first.

// --- checks for each kind of march

int checkEnemyCity(const Plan& plan) {
    // Once the place is known to be a city it has a holder, so the shield can be read below
    // without a null test.
    if (plan.content.kind != TileContent::city || !plan.isMeant()) return targetMoved;
    if (plan.isFriendly()) return alliesChanged;
    return hasShield(*plan.holder()) ? int(targetInTruce) : done;
}

// The callers supply the errors for their kind of march. The test for an alliance must precede the
// comparison, because 0 stands both for a player without an alliance and for headquarters that
// nobody holds.
int checkEnemyHeadquarters(const Plan& plan, int whenOurs, int whenInTruce) {
    if (plan.headquarters().phase == KingDomState::TRUCE) return whenInTruce;
    if (!allianceOf(plan.player)) return noAlliance;
    return plan.headquarters().allianceId == allianceOf(plan.player) ? whenOurs : done;
}

int checkOccupy(Plan& plan) {
    TileContent::Kind kind = plan.content.kind;
    // A named player who no longer holds the place is a missing target. A request for a free
    // place, with target 0, fails because somebody is there now.
    if (!plan.isMeant()) return plan.req.target_id() ? int(noSuchTarget) : placeTaken;
    if (kind == TileContent::lake) return placeIsLake;
    if (kind == TileContent::headquarters) return placeIsHeadquarters;
    // This marks the march as a gatherer. If the resource is gone on arrival, settleOn sees the
    // mark and sends the troops home instead of letting them camp.
    if (kind == TileContent::resource) plan.leg.mutable_collect_info()->set_resource_type(plan.content.tile.type());
    plan.leg.set_rescue(plan.req.rescue());
    return kind == TileContent::city || kind == TileContent::rebel || plan.isFriendly() ? int(placeTaken) : done;
}

int checkAttack(Plan& plan) {
    return plan.dest.isHeadquarters() ? checkEnemyHeadquarters(plan, cannotAttackHeadquarters, cannotAttackHeadquarters)
                                      : checkEnemyCity(plan);
}

int checkRebel(Plan& plan) {
    if (plan.content.kind != TileContent::rebel) return noSuchTarget;
    const Rebel& rebel = information.at(plan.content.rebelId);
    if (maxLevel(plan.player, BUILDING_ID_STRONG_HOLD) < rebel.limitLevel) return centerTooLow;
    // The energy is just noted here. dispatch subtracts it when nothing can refuse the march any
    // more.
    plan.energy = rebel.vitality;
    return plan.player.game().user_info().energy() < plan.energy ? int(tooLittleEnergy) : done;
}

int checkScoutsTarget(const Plan& plan) {
    if (plan.dest.isHeadquarters()) return checkEnemyHeadquarters(plan, scoutsOwnHeadquarters, scoutsHeadquartersInTruce);
    if (plan.content.kind == TileContent::city) return checkEnemyCity(plan);
    // Apart from cities and the headquarters, scouts can look at places that a player holds, such
    // as a camp or a resource tile with gatherers.
    if (!plan.holder() || !plan.isMeant()) return noSuchTarget;
    return plan.isFriendly() ? alliesChanged : int(done);
}

int checkScout(Plan& plan) {
    // The price is the same for all targets and is paid with the other costs at the end of
    // dispatch.
    plan.cost.cash = constant(Constant::scoutPrice);
    if (int why = checkScoutsTarget(plan)) return why;
    int needed = plan.dest.isHeadquarters() ? SCOUT_LEVEL_FOR_HEADQUARTERS : 1;
    return techLevel(plan.player, SCOUT_TECH) < needed ? int(scoutingTooLow) : done;
}

int checkTransport(Plan& plan) {
    // Compares the ids directly instead of using isMeant, which would also accept a request that
    // names nobody.
    if (plan.content.kind != TileContent::city || plan.content.userId != plan.req.target_id()) return targetMoved;
    if (!plan.isAllysCity()) return alliesChanged;
    auto terms = getTransferTerms(usableLevel(plan.player, BUILDING_ID_MARKET_PLACE),
                                  buffsOf(plan.player).one(BuffDescIdConfig::tradeLimit));
    if (!terms.capacity) return requirementsMissing;
    const auto& asked = plan.req.resource_info();
    if (asked.resource_type().empty() || asked.resource_type_size() != asked.resource_num_size()) return badRequest;
    int64_t sum = 0;
    for (int i = 0; i < asked.resource_type_size(); ++i) {
        int resource = asked.resource_type(i);
        int64_t num = asked.resource_num(i);
        // A cost that is already set means that the resource was listed before. Food 100 followed
        // by food 50 is refused, as the second entry would overwrite the first cost while the leg
        // carried both.
        if (resource < RES_NUM::food || resource > RES_NUM::cash || num <= 0 || plan.cost[resource] > 0) return badRequest;
        plan.cost[resource] = double(num);
        sum = addAmounts(sum, num);
    }
    *plan.leg.mutable_resource_info() = asked;
    // The tax is stored on the leg at departure, so a later change of the market place does not
    // alter it here.
    plan.leg.mutable_resource_info()->set_tax(terms.tax);
    return sum > terms.gross ? int(transportTooLarge) : done;
}

int checkReinforcement(Plan& plan) {
    bool headquarters = plan.dest.isHeadquarters();
    if (!headquarters && (plan.content.kind != TileContent::city || !plan.isMeant())) return targetMoved;
    if (!headquarters && !plan.isAllysCity()) return alliesChanged;
    Garrison garrison =
        headquarters ? Garrison::ofHeadquarters(plan.world, plan.dest.d) : Garrison::ofCity(plan.world, *plan.holder());
    // For headquarters that nobody holds the alliance is 0, which is refused explicitly so that it
    // can't match a player without an alliance.
    if (!garrison.allianceId || garrison.allianceId != allianceOf(plan.player)) return cannotReinforceHeadquarters;
    std::vector<Leg> there = garrison.all();
    // A player may have one reinforcement in a garrison, and all() supplies the legs that are
    // compared.
    if (std::ranges::count(there, idOf(plan.player), &Leg::user_id)) return reinforcesAlready;
    // Needs the troops already on the leg, so takeTroops must have run before this check.
    if (!garrison.hasRoom(there, getTroopNumber(plan.leg))) return headquarters ? headquartersFull : garrisonFull;
    // Commanders can't come along with reinforcements, except when the king sends them to the
    // headquarters.
    bool mayLead = headquarters && plan.headquarters().kingId == idOf(plan.player);
    return hasCommander(plan.leg) && !mayLead ? int(noCommander) : done;
}

int checkRallyTarget(const Plan& plan) {
    if (plan.dest.isHeadquarters()) {
        if (int why = checkEnemyHeadquarters(plan, ralliesOwnHeadquarters, ralliesHeadquartersInTruce)) return why;
        // Headquarters without a holder can't be rallied against, though a plain attack on them
        // passes checkAttack.
        return plan.headquarters().allianceId ? int(done) : headquartersEmpty;
    }
    if (int why = checkEnemyCity(plan)) return why;
    // A player without an alliance is worth a rally just from a certain stronghold level on.
    bool worthIt = allianceOf(*plan.holder()) || maxLevel(*plan.holder(), BUILDING_ID_STRONG_HOLD) >= RALLY_ANYBODY_LEVEL;
    return worthIt ? int(done) : noRallyTarget;
}

int checkRally(Plan& plan) {
    if (int why = checkRallyTarget(plan)) return why;
    // An alliance may have one rally against the same place. The error tells whether it is the
    // player's own or an ally's.
    for (const Leg& other : legsWhere(plan.world, leadsRally))
        if (Place(other.dest()) == plan.dest && other.player_info().alliance_id() == allianceOf(plan.player))
            return other.user_id() == idOf(plan.player) ? ralliesAlready : allyRalliesAlready;
    if (!usableLevel(plan.player, BUILDING_ID_CONCACT_CENTER)) return noContactCenter;
    if (!allianceOf(plan.player)) return noAlliance;
    // Catches the player's own rally against another place, which the loop above does not look
    // for.
    if (!rallyLegs(plan.world, idOf(plan.player)).empty()) return ralliesAlready;
    // The waiting time must be one of those in the table; a client can't choose its own.
    if (std::none_of(rallyTimeConfig.begin(), rallyTimeConfig.end(),
                     [&](auto& row) { return row.second.rallyTime == plan.req.rally_time(); }))
        return badRequest;
    int buff = plan.dest.isHeadquarters() ? BuffDescIdConfig::reduceRallyOnHQWaitingTime
                                          : BuffDescIdConfig::reduceRallyOnCityWaitingTime;
    // The buff shortens the wait by whole units: 300 with a buff of 60.7 leaves 240. The wait is
    // at least 1, however large the buff.
    plan.leg.set_duration(std::max<int64_t>(1, plan.req.rally_time() - MathFloor(buffsOf(plan.player).one(buff))));
    // A rally is known by the user id of its leader, which is why a player can lead one at a time
    // and why rallyLegs can be asked with a user id.
    plan.leg.set_rally_id(idOf(plan.player));
    plan.leg.set_rally_user_id(idOf(plan.player));
    return done;
}

int checkJoin(Plan& plan) {
    std::vector<Leg> legs = rallyLegs(plan.world, plan.req.rally_id());
    // The leader's leg comes first in the list, here and in attack.
    if (legs.empty() || legs.front().player_info().alliance_id() != allianceOf(plan.player)) return noSuchRally;
    const Leg& leader = legs.front();
    // While the rally waits, the leader's leg is of type MARCH_ENCAMP_RALLY. Any other type means
    // that it has set off.
    if (leader.march_type() != MARCH_ENCAMP_RALLY) return rallyHasLeft;
    if (isAgainstFriend(leader)) return alliesChanged;
    // Those who join march to the place where the leader waits, so the request must still name it.
    if (Place(leader.src()) != plan.dest) return targetMoved;
    if (std::ranges::count(legs, idOf(plan.player), &Leg::user_id)) return joinedRallyAlready;
    // The leader's troops don't count towards the room of the rally. With 500 from the leader, 300
    // from members and 100 new ones, that is 800 - 500 + 100 = 400.
    int64_t members = countTroops(legs) - getTroopNumber(leader) + getTroopNumber(plan.leg);
    if (int(legs.size()) >= constant(Constant::rallyPlayerCapacity) || members > roomOfRally(plan.world, leader))
        return rallyFull;
    if (hasCommander(plan.leg)) return noCommander;
    plan.leg.set_rally_id(leader.rally_id());
    plan.leg.set_rally_user_id(leader.rally_user_id());
    // Replaces the target that aim has set, which is the holder of the place where the rally
    // gathers, with the target of the rally itself.
    plan.leg.set_target_user_id(leader.target_user_id());
    *plan.leg.mutable_target_player_info() = leader.target_player_info();
    return done;
}

// Ties a type of march to its check. withTroops decides whether takeTroops and checkTroops run, so
// a transport or a scout carries no troops from the request.
struct Kind {
    int marchType;
    bool withTroops;
    int (*check)(Plan&);
};
// Types not listed here can't be requested. Others, such as MARCH_ENCAMP_MAP, arise as a march
// goes on. MARCH_ENCAMP_RALLY starts a rally, and MARCH_RALLY joins one.
constexpr Kind KINDS[] = {
    {MARCH_OCCUPY, true, checkOccupy},           {MARCH_RESOURCE_HELP, false, checkTransport}, {MARCH_SCOUT, false, checkScout},
    {MARCH_REINFORCE, true, checkReinforcement}, {MARCH_MONSTER_ATTACK, true, checkRebel},     {MARCH_RALLY, true, checkJoin},
    {MARCH_ATTACK, true, checkAttack},           {MARCH_ENCAMP_RALLY, true, checkRally},
};

// --- checks of the sender, for all kinds of marches

int checkWay(const Plan& plan) {
    if (plan.content.kind == TileContent::nowhere) return noSuchTarget;
    Place city = cityOf(plan.player);
    // The kingdom is compared first, since a distance means something just within one map.
    return plan.dest.d != city.d || getDistance(city, plan.dest) > constant(Constant::marchDistance) ? int(tooFar) : done;
}

int checkSlots(const Plan& plan) {
    int slots = getBattleTroopNum(maxLevel(plan.player, BUILDING_ID_STRONG_HOLD),
                                  int(buffsOf(plan.player).one(BuffDescIdConfig::marchSlot)));
    // Refuses when the count equals the slots, because this march would be one more: with 3 slots,
    // 3 marches are the limit.
    return plan.player.game().troop_info().march_info_size() >= slots ? int(noMarchSlot) : done;
}

int64_t troopsAtHome(const Player& player, int kind) {
    for (const auto& troop : player.game().user_info().troops())
        if (troop.troop_type() == kind) return troop.troop_num();
    return 0;
}

// Copies the requested troops to the leg and checks the form of the request. Whether the city has
// them is left to checkTroops, so that errors about the target come first.
int takeTroops(Plan& plan) {
    const auto& asked = plan.req.troop_info();
    if (asked.troop_types().empty() || asked.troop_types_size() != asked.troops_num_size()) return badRequest;
    auto& taken = *plan.leg.mutable_troop_info() = asked;
    // The sender is written over whatever the request says.
    taken.set_user_id(idOf(plan.player));
    if (!hasCommander(plan.leg)) taken.clear_hero_id();
    std::set<int> kinds;
    // A kind may appear once. checkTroops compares entries one by one, so two entries of 60 would
    // both pass against 100 troops at home.
    for (auto [kind, num] : getTroops(plan.leg))
        if (num <= 0 || !troopConfig.find(kind) || !kinds.insert(kind).second) return badRequest;
    return done;
}

int checkTroops(const Plan& plan) {
    for (auto [kind, num] : getTroops(plan.leg))
        if (num > troopsAtHome(plan.player, kind)) return tooFewTroops;
    BuffPool buffs = buffsOf(plan.player);
    double most = getMaxSendTroopNum(maxLevel(plan.player, BUILDING_ID_STRONG_HOLD), buffs.one(BuffDescIdConfig::marchSizeLimit),
                                     buffs.one(BuffDescIdConfig::marchCapacity));
    // The limit is rounded down before the comparison, so a fraction in it does not allow an extra
    // soldier.
    if (getTroopNumber(plan.leg) > MathFloor(most)) return marchTooLarge;

    const auto& hero = plan.player.game().hero_syns();
    // The commander must be at home and be the player's own, as the hero id comes from the
    // request.
    bool ready = hero.hero_state() == HERO_IN_HOME && hero.hero_id() == plan.leg.troop_info().hero_id();
    return hasCommander(plan.leg) && !ready ? int(noCommander) : done;
}

// A rescue must go where the player's commander is held.
int checkRescue(const Plan& plan) {
    const auto& hero = plan.player.game().hero_syns();
    bool isThere = hero.hero_state() == HERO_CAUGHT && Place(hero.capture_postion()) == plan.dest;
    return plan.req.rescue() && !isThere ? int(noSuchTarget) : done;
}

void aim(Plan& plan) {
    // Notes who holds the headquarters at departure; attackHeadquarters uses it on arrival to
    // choose its mail.
    if (plan.dest.isHeadquarters()) *plan.leg.mutable_target_player_info() = holderOf(plan.world, plan.dest.d);
    if (!plan.holder()) return;
    plan.leg.set_target_user_id(plan.content.userId);
    *plan.leg.mutable_target_player_info() = playerInfo(plan.world, *plan.holder());
}

}  // namespace

// Returns 0 or the first error. The order is part of the result, since it decides which error the
// player sees, and the steps also build on each other: takeTroops fills the leg before the kind's
// check counts its troops.
int dispatch(World& world, Player& player, const msg::DispatchTroopReq& req, Leg* started) {
    const Kind* kind = std::ranges::find(KINDS, req.march_type(), &Kind::marchType);
    if (kind == std::end(KINDS)) return badRequest;
    // Brings the stocks up to the present, so that the costs and the limits are checked against
    // what the player has now.
    produce(player, world.now());
    Plan plan{world, player, req, req.dest(), contentAt(world, req.dest())};
    plan.leg = nextLeg(world, plan.leg, kind->marchType, cityOf(player));
    plan.leg.set_user_id(idOf(player));
    // Comes before the kind's check, because checkJoin replaces this target with that of the
    // rally.
    aim(plan);
    if (int why = checkWay(plan)) return why;
    if (int why = kind->withTroops ? takeTroops(plan) : done) return why;
    if (int why = kind->check(plan)) return why;
    if (int why = checkRescue(plan)) return why;
    if (int why = checkSlots(plan)) return why;
    if (int why = kind->withTroops ? checkTroops(plan) : done) return why;
    // This is the last step that can refuse the march. Everything below changes the player or the
    // world, so a new check belongs above it.
    if (!changeResources(player, plan.cost * -1)) return tooFewResources;

    auto& user = *player.mutable_game()->mutable_user_info();
    user.set_energy(user.energy() - plan.energy);
    // The counts can't fall below zero, because checkTroops has compared them and no kind appears
    // twice.
    for (auto [troop, num] : getTroops(plan.leg)) addTroops(player, troop, -num);
    if (hasCommander(plan.leg)) player.mutable_game()->mutable_hero_syns()->set_hero_state(HERO_MARCH);
    if (endsShield(kind->marchType, plan.holder())) removeShield(player);

    // A rally waits in the leader's city first, for the duration from checkRally, so its target is
    // just noted. The other marches set off now and need a way.
    if (kind->marchType == MARCH_ENCAMP_RALLY) *plan.leg.mutable_dest() = plan.dest.point();
    else setWay(world, plan.leg, plan.dest);
    Leg leg = startLeg(world, plan.leg);
    // The announcements use the leg returned by startLeg, not the plan's draft.
    if (leadsRally(leg)) announceRally(world, leg);
    if (kind->marchType == MARCH_ATTACK) warnKing(world, leg);
    if (kind->marchType == MARCH_RESOURCE_HELP) reportTransport(world, leg, MailKind::transportSent);
    if (started) *started = leg;
    return done;
}

int recall(World& world, Player& player, int64_t marchId) {
    std::optional<Leg> leg = findLeg(world, marchId);
    // A march of another player gives the same error as one that does not exist. A leg that is
    // already returning can't be recalled again.
    if (!leg || leg->user_id() != idOf(player) || leg->is_back()) return noSuchMarch;
    // Once the rally has set off, its members are bound to it, and just its leader can call it
    // back.
    if (leg->march_type() == MARCH_RALLY_OCCUPY && !leadsRally(*leg)) return rallyHasLeft;
    // The leader's recall ends the rally for all; a member who has not yet set off with it leaves
    // alone.
    if (leadsRally(*leg)) cancelRally(world, *leg);
    else isInRally(*leg) ? leaveRally(world, *leg) : goHome(world, *leg);
    return done;
}

}  // namespace server
