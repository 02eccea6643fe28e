// A reward. `server::give` adds it to the player's data; in the client, `goodsOf` returns what to display.
#pragma once

#include <vector>

#include "rules/Resources.h"

namespace rules {

struct Reward {
    int64_t gold = 0;
    Resources resources{};
    int64_t exp = 0;  // of the commander; buffs do not increase it
    int64_t loyalty = 0;
    std::vector<Amount> items{}, troops{}, traps{};
};

}  // namespace rules
