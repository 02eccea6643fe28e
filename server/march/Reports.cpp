/*
 * Builds the contents of mails about battles, gathering and transports as JSON and passes them to
 * report::send. For a battle between players, one report is put together from the leader, the
 * totals and the details per player of both sides; each participant then gets a copy with any
 * private parts added, and the kind of mail follows from the result of that player's side. Sums
 * over the armies of a side go through sumOf, which is told by a pointer to member which list of
 * units to add. The battles and legs passed in are only read.
 */
#include "server/march/Reports.h"

#include <map>
#include <set>

#include "rules/Numbers.h"
#include "server/Players.h"
#include "server/march/Json.h"

namespace server {

using namespace rules;
using report::counts, report::Json;

namespace {

using Units = std::vector<Amount> Army::*;

// Adds up units of all armies of a side, or only of those of one player.
std::vector<Amount> sumOf(const Side& side, Units units, int64_t userId = 0) {
    // The map merges equal units of several armies and leaves the sums ordered by id: 100 and 50
    // of unit 3 become one entry {3, 150}. A userId of 0 selects all armies.
    std::map<int, int64_t> sums;
    for (const Army& army : side.armies)
        if (!userId || army.userId == userId)
            for (auto [id, num] : army.*units) sums[id] += num;
    std::vector<Amount> all;
    for (auto [id, num] : sums) all.push_back({id, num});
    return all;
}

// Looks for a commander only in the leader's own armies, so that the commander of an ally in the
// same side is not shown as the leader's. Without one, the experience stays 0. The leader must be
// a player of the world.
Json leaderOf(const World& world, const Side& side) {
    bool withCommander = false;
    int64_t exp = 0;
    for (const Army& army : side.armies) {
        if (army.userId != side.leader() || !army.withCommander) continue;
        withCommander = true;
        exp = army.exp;
    }
    return report::player(*world.findPlayer(side.leader()), withCommander, exp);
}

// Both sides learn of a capture, in different ways: the winner gets the id of the captive's owner,
// the loser just a flag. A captive of 0 means that nobody was caught.
Json totalOf(const Battle& battle, const Side& side) {
    Json total{{"result", side.outcome.result},
               {"captureUserId", side.outcome.won() ? battle.captive : 0},
               {"selfCaptured", battle.captive && !side.outcome.won()}};
    // Only the first pair spells out its type, and the others are converted to it. Each list goes
    // in twice, as counts under its name and as a sum under the name with "Num" added, such as
    // selfKilledTroopsNum.
    for (auto [name, units] : {std::pair{"selfKilledTroops", &Army::killed},
                               {"selfWoundedTroops", &Army::wounded},
                               {"selfSurvivedTroops", &Army::troops},
                               {"selfDestroyedTraps", &Army::destroyed},
                               {"selfSurvivedTraps", &Army::traps}}) {
        total[name] = counts(sumOf(side, units));
        total[name + std::string("Num")] = countUnits(sumOf(side, units));
    }
    return total;
}

Json detailOf(const World& world, const Side& side, const Side& enemies, int64_t userId) {
    Resources spoils;
    double weight = 0;
    for (const Army& army : side.armies) {
        if (army.userId != userId) continue;
        spoils += army.spoils;
        weight += army.weight;
    }
    // Credits the player with a part of the enemy's losses by the summed weight of that player's
    // armies. Each share is rounded down by itself: with weight 0.5, 5 killed and 5 wounded give 2
    // + 2 = 4, so the shares of all players can add up to less than the total.
    auto share = [&](Units units) { return MathFloor(double(countUnits(sumOf(enemies, units))) * weight); };
    return {{"userId", userId},
            {"name", nameOf(*world.findPlayer(userId))},
            {"resources", counts(amountsOf(spoils))},
            {"selfSurvivedTroops", counts(sumOf(side, &Army::troops, userId))},
            {"selfKilledTroops", counts(sumOf(side, &Army::killed, userId))},
            {"selfSurvivedTraps", counts(sumOf(side, &Army::traps, userId))},
            {"selfDestroyedTraps", counts(sumOf(side, &Army::destroyed, userId))},
            {"enemyKilledTroopsNum", share(&Army::killed) + share(&Army::wounded)},
            {"enemyDestroyedTrapsNum", share(&Army::destroyed)}};
}

// A set, so that a player with several armies on a side gets one entry in the details and one
// mail.
std::set<int64_t> playersOf(const Side& side) {
    std::set<int64_t> players;
    for (const Army& army : side.armies) players.insert(army.userId);
    return players;
}

Json resultOf(const World& world, const Battle& battle, const Side& side, const Side& enemies) {
    Json details;
    for (int64_t userId : playersOf(side)) details[std::to_string(userId)] = detailOf(world, side, enemies, userId);
    return {{"userId", side.leader()}, {"totalResult", totalOf(battle, side)}, {"userDetailResult", details}};
}

// The kinds of mail for the four results of a battle.
struct Words {
    // Ordered from the best result to the worst, as the initializers below rely on. won() is asked
    // first, so a victory that is not complete gives `victory`, and any lost result other than
    // DEFEAT gives `rout`.
    int triumph, victory, defeat, rout;
    int of(const SideResult& outcome) const {
        if (outcome.won()) return outcome.result == COMPLETE_VICTORY ? triumph : victory;
        return outcome.result == DEFEAT ? defeat : rout;
    }
};
using namespace MailKind;
constexpr Words ATTACKER{attackTriumph, attackWon, attackLost, attackRouted};
constexpr Words DEFENDER{defenceTriumph, defenceWon, defenceLost, defenceRouted};
// Only the two extreme results have mails of their own for reinforcers; the middle two are those
// of the defender.
constexpr Words REINFORCER{reinforcementTriumph, defenceWon, defenceLost, reinforcementRouted};
constexpr Words RALLY{rallyTriumph, rallyWon, rallyLost, rallyRouted};
// Seen from the defenders, so the triumph here is that the rally was crushed.
constexpr Words AGAINST_RALLY{rallyCrushed, rallyRepelled, lostToRally, routedByRally};

}  // namespace

int64_t countUnits(const std::vector<Amount>& units) {
    int64_t sum = 0;
    for (const Amount& unit : units) sum += unit.num;
    return sum;
}

// Relies on the ids from food to cash being consecutive. Amounts are rounded down before the test
// for 0, so 0.7 of a resource is left out.
std::vector<Amount> amountsOf(const Resources& resources) {
    std::vector<Amount> amounts;
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource)
        if (int64_t num = MathFloor(resources[resource])) amounts.push_back({resource, num});
    return amounts;
}

void reportBattle(World& world, const Battle& battle) {
    const Side &attackers = battle.attackers, &defenders = battle.defenders;
    Json report{{"attackerPlayerInfo", leaderOf(world, attackers)},
                {"defenderPlayerInfo", leaderOf(world, defenders)},
                {"battleTotalResult",
                 {{"position", report::position(battle.place)},
                  {"inStrongHold", battle.inStrongHold()},
                  {"attackerResult", resultOf(world, battle, attackers, defenders)},
                  {"defenderResult", resultOf(world, battle, defenders, attackers)}}}};
    if (battle.inStrongHold()) report["defenderPlayerInfo"].update(report::position(battle.place));  // the city may have moved
    auto send = [&](int64_t userId, int kind) {  // adds the parts that are only for this player
        Json own = report;
        if (battle.endsTruce && userId == battle.winners().leader()) own["truceEnded"] = true;
        if (battle.banishedTo && userId == defenders.leader()) own["movedTo"] = report::position(*battle.banishedTo);
        report::send(world, userId, kind, own);
    };
    bool rallied = battle.marchType == MARCH_RALLY_OCCUPY;
    for (int64_t userId : playersOf(attackers)) send(userId, (rallied ? RALLY : ATTACKER).of(attackers.outcome));
    for (int64_t userId : playersOf(defenders)) {
        // The difference between the city's owner and the reinforcers matters only against a
        // single attacker; against a rally all defenders get the same kind of mail.
        const Words& alone = userId == defenders.leader() ? DEFENDER : REINFORCER;
        send(userId, (rallied ? AGAINST_RALLY : alone).of(defenders.outcome));
    }
}

// Only the attackers are players here, so there is no result for the other side, and the one mail
// goes to their leader.
void reportRebelBattle(World& world, const Battle& battle, int rebelId, const std::vector<Amount>& items) {
    const Side& side = battle.attackers;
    Json detail = totalOf(battle, side);
    if (!items.empty()) detail["items"] = counts(items);  // the client would show the heading of an empty list
    report::send(world, side.leader(), side.outcome.won() ? rebelBeaten : beatenByRebel,
                 {{"position", report::position(battle.place)},
                  {"npcId", rebelId},
                  {"attackerPlayerInfo", leaderOf(world, side)},
                  {"attackerDetail", detail}});
}

void reportGathering(World& world, const Leg& home) {
    std::vector<Amount> materials;
    // Ids and numbers are two parallel lists, so `num` must have an entry for each id.
    for (int i = 0; i < home.material_info().ids_size(); ++i)
        materials.push_back({home.material_info().ids(i), home.material_info().num(i)});
    // The leg home starts at the place of gathering, hence src; reportNothingLeft gets the leg to
    // the tile and uses dest.
    report::send(
        world, home.user_id(), troopsReturned,
        {{"position", report::position(home.src())}, {"resources", counts(getCargo(home))}, {"materials", counts(materials)}});
}

void reportNothingLeft(World& world, const Leg& gatherers) {
    report::send(world, gatherers.user_id(), troopsReturned,
                 {{"position", report::position(gatherers.dest())}, {"nothingLeft", true}});
}

void reportTransport(World& world, const Leg& sent, int mailKind) {
    Leg leg = sent;
    // The tax is left out of the report of a failed transport. It is cleared in a copy, so the
    // caller's leg keeps it.
    if (mailKind == transportFailed) leg.mutable_resource_info()->clear_tax();
    // Only transportReceived goes to the receiver; the other kinds go to the sender. The mail
    // describes the other party and that party's end of the route. A failed transport names the
    // target under "senderPlayer" too.
    bool toReceiver = mailKind == transportReceived;
    Json other = report::player(*world.findPlayer(toReceiver ? leg.user_id() : leg.target_user_id()));
    report::send(world, toReceiver ? leg.target_user_id() : leg.user_id(), mailKind,
                 {{"position", report::position(toReceiver ? leg.src() : leg.dest())},
                  {toReceiver || mailKind == transportFailed ? "senderPlayer" : "targetPlayer", other},
                  {"resources", counts(getCargo(leg))}});
}

}  // namespace server
