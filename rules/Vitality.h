// The commander's energy, which attacks on rebels cost, and its recovery.
#pragma once

#include <cstdint>

#include "rules/Constants.h"

namespace rules {

struct Vitality {
    int energy = 0;
    int64_t since = 0;  // the recovery has been counted up to this time
};

// Adds a point for each `vitalityUp` seconds, up to `vitalityMax`. Energy above that, which items gave, is kept.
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
