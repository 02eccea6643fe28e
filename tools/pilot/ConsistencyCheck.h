// Compares the client's data of the player with the data that the server would send now. The client calculates most changes by
// itself, so the comparison finds changes that were applied twice or never. The files in agree/ register what is compared:
//
//     const ConsistencyCheck chips{[](const msg::SyncDateResp& server, Differences& found) {
//         found.compare("chips", UserData::getChips(), server.user_info().casino());
//     }};
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "proto/sync.pb.h"

struct Differences {
    using Counts = std::map<int64_t, int64_t>;  // id -> count; a missing id counts as 0
    void compare(const std::string& what, int64_t client, int64_t server, int64_t leeway = 0);
    void compare(const std::string& what, const std::string& client, const std::string& server);
    void compare(const std::string& what, const Counts& client, const Counts& server);

    std::vector<std::string> lines;  // one for each difference: "disagree on gold: ..."
};

struct ConsistencyCheck {
    using Compare = void (*)(const msg::SyncDateResp& server, Differences& found);
    explicit ConsistencyCheck(Compare compare);
    static std::vector<std::string> differences(const msg::SyncDateResp& server);
};
