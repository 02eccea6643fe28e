// The data of a player for profiles and lists of members.
#pragma once

#include "server/Players.h"
#include "state/profile.pb.h"

namespace server {

// Whether the player is online, and the time of the last logout, are visible to officers of the same alliance only. Those of its
// leader are visible to all members.
msg::PlayerInfo profileOf(const World& world, const Player& player, const Player& viewer);

void see(const World& world, Player& player);  // records that the player is online now
inline int64_t lastSeen(const Player& player) { return player.GetExtension(state::profile).last_seen(); }

}  // namespace server
