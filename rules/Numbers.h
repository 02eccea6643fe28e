// Rounding. Client and server share it, so that they always get the same whole numbers.
#pragma once

#include <cstdint>

namespace rules {

// Rounds toward zero. A fraction above 0.999999 counts as a rounding error and is rounded up. Results are limited to the range of
// int64_t.
int64_t MathFloor(double x);

// Like `MathFloor`, but rounds up any fraction above 0.000001.
int64_t MathCeil(double x);

// Adds two amounts. The sum is limited to the range of int64_t.
int64_t addAmounts(int64_t a, int64_t b);

// Returns 0 if the number is so small that it can only be a rounding error.
double MathZero(double x);

}  // namespace rules
