// What a player is given at once, of any kind. The server books it with `server::give`; the client shows it with `goodsOf`.
#pragma once

#include <vector>

#include "rules/Resources.h"

namespace rules {

struct Reward {
    int64_t gold = 0;
    Resources resources{};
    int64_t exp = 0;  // of the commander, as it is booked: whoever gives it has applied the buffs that count
    int64_t loyalty = 0;
    std::vector<Amount> items{}, troops{}, traps{};
};

}  // namespace rules
