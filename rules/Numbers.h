// Rounding, shared by all rules, so that game and server agree to the last unit.
#pragma once

#include <cstdint>

namespace rules {

// The whole part, toward zero. What computing leaves a hair below the next whole number counts as that number.
// What does not fit stays at the largest (or smallest) number.
int64_t MathFloor(double x);

// The same, but any fraction worth the name rounds up.
int64_t MathCeil(double x);

// The sum of two amounts; one that does not fit stays at the largest (or smallest) number.
int64_t addAmounts(int64_t a, int64_t b);

// 0 for what is only a trace left by computing.
double MathZero(double x);

}  // namespace rules
