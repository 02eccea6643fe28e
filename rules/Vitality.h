// The energy that the commander spends on rebels, and how it comes back.
#pragma once

#include <cstdint>

#include "rules/Constants.h"

namespace rules {

struct Vitality {
    int energy = 0;
    int64_t since = 0;  // when it last grew, or began to
};

// A point for each `vitalityUp` seconds, up to `vitalityMax`. What items have given beyond that stays.
inline Vitality refreshVitality(Vitality was, double now) {
    int full = constant(Constant::vitalityMax), pace = constant(Constant::vitalityUp);
    auto time = static_cast<int64_t>(now);
    if (was.energy >= full || !was.since) return {was.energy, time};
    int64_t gained = (time - was.since) / pace;
    if (gained <= 0) return was;
    if (was.energy + gained >= full) return {full, time};
    return {was.energy + static_cast<int>(gained), was.since + gained * pace};
}

}  // namespace rules
