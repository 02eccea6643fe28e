// Random numbers, and weighted random choice.
#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>

namespace rules {

// Returns a random number from 0 up to, but not including, 1. It depends only on the seed and the number of the draw
// (SplitMix64).
inline double randomOf(uint64_t seed, uint64_t draw) {
    uint64_t bits = seed + draw * 0x9e3779b97f4a7c15;
    bits = (bits ^ bits >> 30) * 0xbf58476d1ce4e5b9;
    bits = (bits ^ bits >> 27) * 0x94d049bb133111eb;
    return double((bits ^ bits >> 31) >> 11) * 0x1p-53;
}

// Returns the index of the entry that a random number `chance`, from 0 up to 1, selects. Entries are their own weights unless
// `weightOf` returns them.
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
