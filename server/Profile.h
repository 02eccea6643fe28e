// The data of a player for profiles and lists of members.
#pragma once

#include "server/Players.h"
#include "state/profile.pb.h"

namespace server {

// Only officers of the same alliance see whether a player is online, and the last logout. For the leader, all members do.
msg::PlayerInfo profileOf(const World& world, const Player& player, const Player& viewer);

void see(const World& world, Player& player);  // records that the player is online now
inline int64_t lastSeen(const Player& player) { return player.GetExtension(state::profile).last_seen(); }

}  // namespace server
