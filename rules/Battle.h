// The rules of battles: who wins, the losses of both sides, and the loot.
//
// A side's force is the attack of its units times their endurance, which is health times defense. A unit's attack grows by up to
// a half, depending on how many of the enemies its class counters. The greater force wins; in a tie, the defender does. The
// closer the forces, the more equal are the losses.
#pragma once

#include <span>

#include "rules/Resources.h"

namespace rules {

// Units of one kind and one owner, with the owner's buffs included.
struct Fighters {
    int troopType = 0;  // the class, as in `UnitKind`
    int64_t num = 0;
    double attack = 0, defense = 0, health = 0;
};

// The outcome of a battle for one side.
enum BattleResult : int { COMPLETE_VICTORY = 1, VICTORY, DEFEAT = 4, COMPLETE_DEFEAT };

struct SideResult {
    BattleResult result = DEFEAT;
    double lostShare = 0;  // fraction of the units lost, the same for every kind
    bool won() const { return result <= VICTORY; }
    int64_t getLost(int64_t num) const;
};
struct BattleOutcome {
    SideResult attacker, defender;
};
BattleOutcome fight(std::span<const Fighters> attackers, std::span<const Fighters> defenders);

// Returns the force of a side. Twice as many units have four times the force.
double getForce(std::span<const Fighters> side, std::span<const Fighters> enemies);

// Returns the loot: all unprotected resources or, if they exceed `load`, the same fraction of each.
Resources getLoot(const Resources& stock, const Resources& protection, int64_t load);
constexpr double LOOT_TAX = .3;  // fraction of the loot that is lost on the way home

}  // namespace rules
