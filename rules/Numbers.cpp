/*
 * Turns doubles into whole numbers with a small tolerance for rounding errors, and keeps results
 * within int64_t instead of overflowing.
 */
#include "rules/Numbers.h"

#include <cmath>
#include <limits>

namespace rules {

namespace {

// The fraction of a negative number is never positive, so -2.5 becomes -2 with either threshold.
int64_t wholePart(double x, double roundUpAbove) {
    using Limits = std::numeric_limits<int64_t>;
    double whole = std::trunc(x);
    if (x - whole > roundUpAbove) ++whole;
    // As a double, the maximum becomes 2^63, which no longer fits; hence `>=` before the cast.
    if (whole >= static_cast<double>(Limits::max())) return Limits::max();
    if (whole <= static_cast<double>(Limits::min())) return Limits::min();
    return static_cast<int64_t>(whole);
}

}  // namespace

int64_t MathFloor(double x) { return wholePart(x, 0.999999); }
int64_t MathCeil(double x) { return wholePart(x, 0.000001); }
int64_t addAmounts(int64_t a, int64_t b) {
    int64_t sum = 0;
    if (!__builtin_add_overflow(a, b, &sum)) return sum;
    // Only operands of the same sign can overflow, so the sign of `a` tells the direction.
    return a > 0 ? std::numeric_limits<int64_t>::max() : std::numeric_limits<int64_t>::min();
}
double MathZero(double x) { return std::abs(x) < 0.000001 ? 0 : x; }

}  // namespace rules
