// A player as his profile and the lists of members show him.
#pragma once

#include "server/Players.h"
#include "state/profile.pb.h"

namespace server {

// Whether he is there, and since when he is not, only his officers learn; of a leader, all his members.
msg::PlayerInfo profileOf(const World& world, const Player& player, const Player& viewer);

inline int64_t lastSeen(const Player& player) { return player.GetExtension(state::profile).last_seen(); }

}  // namespace server
