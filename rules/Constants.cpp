/*
 * Prices a skipped wait from the first `speedUp` row that covers it, so the rows must ascend by
 * time.
 */
#include "rules/Constants.h"

namespace rules {

int64_t upgradeTimeToGold(int64_t seconds) {
    if (seconds <= 0) return 0;
    SpeedUpPrice longest;
    for (auto& [place, price] : speedUp) {
        if (seconds <= price.time) return price.gold;
        longest = price;
    }
    // With a last row of 100 seconds, 250 seconds cost 3 times its gold; an empty table costs 0.
    return longest.time ? (seconds + longest.time - 1) / longest.time * longest.gold : 0;
}

}  // namespace rules
