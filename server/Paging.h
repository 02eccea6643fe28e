// Search by name, and paging of results.
#pragma once

#include <algorithm>
#include <span>
#include <vector>

#include "rules/Names.h"

namespace server {

inline bool matches(std::string_view name, std::string_view wanted) {
    return rules::folded(name).find(rules::folded(wanted)) != std::string::npos;
}

// Returns up to `max_count` rows (from 1 to `longest`), starting at the request's `token`. The answer gets the next page's token.
template <class Row, class Req, class Resp>
std::span<const Row> pageOf(const std::vector<Row>& all, const Req& req, Resp& resp, int64_t longest = 100) {
    auto size = int64_t(all.size()), first = std::clamp<int64_t>(req.token(), 0, size);
    int64_t end = std::min(size, first + std::clamp<int64_t>(req.max_count(), 1, longest));
    resp.set_token(end);
    return {all.begin() + first, all.begin() + end};
}

}  // namespace server
