// The data of a player for profiles and lists of members.
#pragma once

#include "server/Players.h"
#include "state/profile.pb.h"

namespace server {

// Returns a profile. Officers of the same alliance see when the player was last online; if it is the leader, all members do.
msg::PlayerInfo profileOf(const World& world, const Player& player, const Player& viewer);

void see(const World& world, Player& player);  // records that the player is online now
inline int64_t lastSeen(const Player& player) { return player.GetExtension(state::profile).last_seen(); }

}  // namespace server
