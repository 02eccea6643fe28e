// How a commander grows.
#pragma once

#include "rules/Table.h"

namespace rules {

struct CommanderLevel {
    int64_t exp = 0;      // from the level below
    int powerReward = 0;  // what reaching the level adds
    int skillPoints = 0;
    void read(Row& row) { row("exp", exp)("powerReward", powerReward)("skillPoints", skillPoints); }
};
inline const Table<CommanderLevel> playerExp{"Configure/config_gp/commanderExp", "playerExp"};

}  // namespace rules
