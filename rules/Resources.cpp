/*
 * Does the whole-number arithmetic of paying and refunding costs.
 */
#include "rules/Resources.h"

#include <algorithm>
#include <limits>

#include "rules/Numbers.h"

namespace rules {

// The scarcest resource decides: a cost of 100 food and 40 wood with 250 and 200 in stock gives
// min(2, 5) = 2. A negative stock gives 0.
int64_t Resources::timesPaidBy(const Resources& stock) const {
    constexpr int64_t unlimited = std::numeric_limits<int64_t>::max();
    int64_t times = unlimited;
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource)
        if ((*this)[resource] > 0) times = std::min(times, MathFloor(stock[resource] / (*this)[resource]));
    return times == unlimited ? 0 : std::max<int64_t>(times, 0);
}

Resources wholeShare(const Resources& cost, double factor) {
    Resources share;
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource)
        share[resource] = static_cast<double>(MathFloor(factor * cost[resource]));
    return share;
}

}  // namespace rules
