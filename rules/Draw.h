// Drawing by weights.
#pragma once

#include <cstddef>
#include <functional>

namespace rules {

// The place of the entry that a chance from 0 up to 1 draws. Entries are their own weights, unless `weightOf` finds them.
template <class Entries, class WeightOf = std::identity>
size_t drawLot(const Entries& entries, double chance, WeightOf weightOf = {}) {
    double left = 0;
    for (const auto& entry : entries) left += std::invoke(weightOf, entry);
    left *= chance;
    size_t at = 0;
    while (at + 1 < entries.size() && (left -= std::invoke(weightOf, entries[at])) >= 0) ++at;
    return at;
}

}  // namespace rules
