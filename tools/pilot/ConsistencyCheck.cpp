/*
 * Runs the registered comparisons against one server response and gathers a line for each
 * difference. Constructing a `ConsistencyCheck` only registers its function, and the number and
 * map overloads of `compare` end in the one for strings.
 */
#include "tools/pilot/ConsistencyCheck.h"

#include <cstdlib>

namespace {
// A static inside a function is created at its first use, so global checks in other files can
// register in whatever order they are initialized.
std::vector<ConsistencyCheck::Compare>& comparisons() {
    static std::vector<ConsistencyCheck::Compare> all;
    return all;
}
}  // namespace

void Differences::compare(const std::string& what, const std::string& client, const std::string& server) {
    if (client != server) lines.push_back("disagree on " + what + ": the client has " + client + ", the server " + server);
}

void Differences::compare(const std::string& what, int64_t client, int64_t server, int64_t leeway) {
    // The leeway is inclusive: with 5, the counts 100 and 105 agree, but 100 and 106 do not.
    if (std::llabs(client - server) > leeway) compare(what, std::to_string(client), std::to_string(server));
}

void Differences::compare(const std::string& what, const Counts& client, const Counts& server) {
    // Merges the ids of both sides. An id that one side lacks keeps the 0 of a new pair, so 3
    // against a missing entry is reported as 3 and 0.
    std::map<int64_t, std::pair<int64_t, int64_t>> both;
    for (auto [id, count] : client) both[id].first = count;
    for (auto [id, count] : server) both[id].second = count;
    for (auto [id, counts] : both) compare(what + " " + std::to_string(id), counts.first, counts.second);
}

ConsistencyCheck::ConsistencyCheck(Compare compare) { comparisons().push_back(compare); }

std::vector<std::string> ConsistencyCheck::differences(const msg::SyncDateResp& server) {
    Differences found;
    for (Compare compare : comparisons()) compare(server, found);
    return found.lines;
}
