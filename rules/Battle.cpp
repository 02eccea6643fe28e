/*
 * Decides battles by comparing two products, each side's summed fire times its summed endurance,
 * and derives the losses from their ratio alone. `fight` calls `getForce` once per side with the
 * roles swapped, because a side's counter bonus depends on the mix of its enemies. Nothing is
 * random or stored, so equal input gives equal outcomes.
 */
#include "rules/Battle.h"

#include <algorithm>

#include "rules/Numbers.h"

namespace rules {

namespace {

enum UnitClass { TANK = 1, DESTROYER, ARTILLERY, ENGINEER, ANTI_TANK, ANTI_DESTROYER, ANTI_ARTILLERY };

constexpr double COUNTER_BONUS = .5;
// If the weaker force is at most this fraction of the other one, it loses all its units.
constexpr double COMPLETE_RATIO = .25;

bool counters(int own, int enemy) {
    switch (own) {
        case TANK:
            return enemy == ARTILLERY || enemy == ENGINEER;
        case DESTROYER:
            return enemy == TANK || enemy == ENGINEER;
        case ARTILLERY:
            return enemy == DESTROYER || enemy == ENGINEER;
        case ENGINEER:
            return enemy >= ANTI_TANK;
        default:
            // Maps 5 to 1, 6 to 2 and 7 to 3, which relies on both groups of classes having the
            // same order in `UnitClass`.
            return enemy == own - ANTI_TANK + TANK;
    }
}

double counteredShare(int own, std::span<const Fighters> enemies) {
    double all = 0, countered = 0;
    for (const Fighters& enemy : enemies) {
        all += double(enemy.num);
        if (counters(own, enemy.troopType)) countered += double(enemy.num);
    }
    return all > 0 ? countered / all : 0;
}

}  // namespace

double getForce(std::span<const Fighters> side, std::span<const Fighters> enemies) {
    double fire = 0, endurance = 0;
    for (const Fighters& units : side) {
        fire += double(units.num) * units.attack * (1 + COUNTER_BONUS * counteredShare(units.troopType, enemies));
        endurance += double(units.num) * units.health * units.defense;
    }
    return fire * endurance;
}

int64_t SideResult::getLost(int64_t num) const { return MathFloor(double(num) * lostShare); }

BattleOutcome fight(std::span<const Fighters> attackers, std::span<const Fighters> defenders) {
    double attack = getForce(attackers, defenders), defence = getForce(defenders, attackers);
    // Two forces of 0 count as equal, which avoids dividing by zero.
    double greater = std::max(attack, defence), ratio = greater > 0 ? std::min(attack, defence) / greater : 1;
    bool complete = ratio <= COMPLETE_RATIO;
    // Forces of 300 and 400 have the ratio .75, so the winner loses .375 of its units and the
    // loser .625.
    SideResult winner{complete ? COMPLETE_VICTORY : VICTORY, ratio / 2};
    SideResult loser = complete ? SideResult{COMPLETE_DEFEAT, 1} : SideResult{DEFEAT, 1 - ratio / 2};
    return attack > defence ? BattleOutcome{winner, loser} : BattleOutcome{loser, winner};
}

Resources getLoot(const Resources& stock, const Resources& protection, int64_t load) {
    Resources exposed;
    double all = 0;
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource)
        all += exposed[resource] = std::max(0., stock[resource] - protection[resource]);
    // With nothing exposed the share is 1 and no division takes place; a load of 500 for 2000
    // exposed takes a quarter.
    return wholeShare(exposed, all > double(load) ? double(load) / all : 1);
}

}  // namespace rules
