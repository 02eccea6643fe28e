// Helpers for the files about alliances.
#pragma once

#include <algorithm>

#include "server/Alliance.h"
#include "server/Mail.h"
#include "server/Players.h"

namespace server {

void mailAlliance(World& world, int64_t allianceId, int kind, const MailParameters& parameters, int64_t except = 0);
msg::ApplyInfo applicationOf(const Player& applicant);

// Membership is tested before rank, so a player without an alliance gets noAlliance and not
// notPermitted.
inline int checkOfficer(const Player& player) {
    if (!allianceOf(player)) return noAlliance;
    return isOfficer(player) ? 0 : notPermitted;
}

inline bool holds(const google::protobuf::RepeatedField<int64_t>& ids, int64_t id) { return std::ranges::count(ids, id); }
// Removes each copy of the id and keeps the order of the others. An absent id changes nothing.
inline void drop(google::protobuf::RepeatedField<int64_t>& ids, int64_t id) {
    ids.erase(std::remove(ids.begin(), ids.end(), id), ids.end());
}

}  // namespace server
