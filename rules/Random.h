// Chance, and drawing by weights.
#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>

namespace rules {

// From 0 up to 1: what chance has for the first draw of a seed, for the second, and so on (SplitMix64).
inline double randomOf(uint64_t seed, uint64_t draw) {
    uint64_t bits = seed + draw * 0x9e3779b97f4a7c15;
    bits = (bits ^ bits >> 30) * 0xbf58476d1ce4e5b9;
    bits = (bits ^ bits >> 27) * 0x94d049bb133111eb;
    return double((bits ^ bits >> 31) >> 11) * 0x1p-53;
}

// The place of the entry that a chance from 0 up to 1 draws. Entries are their own weights, unless `weightOf` finds them.
template <class Entries, class WeightOf = std::identity>
size_t pickWeighted(const Entries& entries, double chance, WeightOf weightOf = {}) {
    double left = 0;
    for (const auto& entry : entries) left += std::invoke(weightOf, entry);
    left *= chance;
    size_t at = 0;
    while (at + 1 < entries.size() && (left -= std::invoke(weightOf, entries[at])) >= 0) ++at;
    return at;
}

}  // namespace rules
