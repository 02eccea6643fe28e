// Who wins a battle, what it costs both sides, and what the winner carries off.
//
// A side's fire is the attack of its units, half as much again against what they counter; its force is its fire times what its
// units endure. The greater force wins, the defender a tie. The closer the forces, the more alike are the losses.
#pragma once

#include <span>

#include "rules/Resources.h"

namespace rules {

// Units of one kind and one owner, with his buffs counted in.
struct Fighters {
    int troopType = 0;  // the class, as in `UnitKind`
    int64_t num = 0;
    double attack = 0, defense = 0, health = 0;
};

// A battle as one side has fared in it.
enum BattleResult : int { COMPLETE_VICTORY = 1, VICTORY, DEFEAT = 4, COMPLETE_DEFEAT };

struct SideResult {
    BattleResult result = DEFEAT;
    double lostShare = 0;  // of every kind
    bool won() const { return result <= VICTORY; }
    int64_t getLost(int64_t num) const;
};
struct BattleOutcome {
    SideResult attacker, defender;
};
BattleOutcome fight(std::span<const Fighters> attackers, std::span<const Fighters> defenders);

// It grows with the square of the numbers.
double getForce(std::span<const Fighters> side, std::span<const Fighters> enemies);

// What the warehouse does not protect, the five resources in proportion, as far as it can be carried.
Resources getLoot(const Resources& stock, const Resources& protection, int64_t load);
constexpr double LOOT_TAX = .3;  // is lost on the way home

}  // namespace rules
