/*
 * Decides when the daily gift limits reset and how many seconds a gift has left, which turns
 * negative after it expires.
 */
#include "rules/GoldMine.h"

#include <cmath>

#include "rules/Constants.h"
#include "rules/Dates.h"

namespace rules {

bool isNewSocialDay(double then, double now) {
    // With a reset time of 3600, second 89999 is still day 0 and 90000 starts day 1.
    auto day = [](double time) { return std::floor((time - constant(Constant::goldGiftResetTime)) / DAY); };
    return then == 0 || day(now) > day(then);
}

double giftTimeLeft(int64_t sentAtMilliseconds, double now) {
    return double(sentAtMilliseconds) / 1000 + constant(Constant::goldGiftExpireTime) - now;
}

}  // namespace rules
