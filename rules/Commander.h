// The commander's levels: experience, skill points and power.
#pragma once

#include "rules/Table.h"

namespace rules {

enum HeroState : int { HERO_IN_HOME, HERO_MARCH, HERO_CAUGHT, HERO_KILLED };

// Whether the commander gains experience and gives buffs.
constexpr bool canLearn(int heroState) { return heroState != HERO_CAUGHT && heroState != HERO_KILLED; }

struct CommanderLevel {
    int64_t exp = 0;      // needed to rise from the level below
    int powerReward = 0;  // added by reaching the level
    int skillPoints = 0;
    void read(Row& row) { row("exp", exp)("powerReward", powerReward)("skillPoints", skillPoints); }
};
inline const Table<CommanderLevel> playerExp{"Configure/config_gp/commanderExp", "playerExp"};

inline CommanderLevel sumUpTo(int level) {
    CommanderLevel sum;
    for (const auto& [reached, row] : playerExp) {
        if (reached > level) break;
        sum = {sum.exp + row.exp, sum.powerReward + row.powerReward, sum.skillPoints + row.skillPoints};
    }
    return sum;
}
inline int64_t getCommanderPower(int level) { return sumUpTo(level).powerReward; }

// The result of `grow`: the level and the experience left after all possible level-ups.
struct CommanderGrowth {
    int level = 0;
    int64_t exp = 0;
    int skillPoints = 0, power = 0;  // gains from the level-ups, not totals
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
