// How a commander grows.
#pragma once

#include "rules/Table.h"

namespace rules {

enum HeroState : int { HERO_IN_HOME, HERO_MARCH, HERO_CAUGHT, HERO_KILLED };

// Prisoners and the dead learn nothing.
constexpr bool canLearn(int heroState) { return heroState != HERO_CAUGHT && heroState != HERO_KILLED; }

struct CommanderLevel {
    int64_t exp = 0;      // from the level below
    int powerReward = 0;  // what reaching the level adds
    int skillPoints = 0;
    void read(Row& row) { row("exp", exp)("powerReward", powerReward)("skillPoints", skillPoints); }
};
inline const Table<CommanderLevel> playerExp{"Configure/config_gp/commanderExp", "playerExp"};

// What all levels up to this one have brought.
inline CommanderLevel sumUpTo(int level) {
    CommanderLevel sum;
    for (const auto& [reached, row] : playerExp) {
        if (reached > level) break;
        sum = {sum.exp + row.exp, sum.powerReward + row.powerReward, sum.skillPoints + row.skillPoints};
    }
    return sum;
}
inline int64_t getCommanderPower(int level) { return sumUpTo(level).powerReward; }

// What becomes of a commander of a level with so much experience in it: he rises as far as it takes him.
struct CommanderGrowth {
    int level = 0;
    int64_t exp = 0;
    int skillPoints = 0, power = 0;  // that the new levels bring
};
inline CommanderGrowth grow(int level, int64_t exp) {
    CommanderGrowth now{level, exp};
    while (now.level < static_cast<int>(playerExp.size())) {
        const CommanderLevel* next = playerExp.find(now.level + 1);
        if (!next || next->exp > now.exp) break;
        ++now.level;
        now.exp -= next->exp;
        now.skillPoints += next->skillPoints;
        now.power += next->powerReward;
    }
    return now;
}

}  // namespace rules
