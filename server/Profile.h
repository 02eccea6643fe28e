// A player as his profile and the lists of members show him.
#pragma once

#include "server/Players.h"
#include "state/profile.pb.h"

namespace server {

// Only the officers of his alliance learn whether a player is online, or since when he is not; of a leader, all members do.
msg::PlayerInfo profileOf(const World& world, const Player& player, const Player& viewer);

void see(const World& world, Player& player);  // he is here now
inline int64_t lastSeen(const Player& player) { return player.GetExtension(state::profile).last_seen(); }

}  // namespace server
