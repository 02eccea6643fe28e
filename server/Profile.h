// The data of a player for profiles and lists of members.
#pragma once

#include "server/Players.h"
#include "state/profile.pb.h"

namespace server {

// Returns a profile. Officers see when members of their alliance were last online. Other members see this only of the leader.
msg::PlayerInfo profileOf(const World& world, const Player& player, const Player& viewer);

void see(const World& world, Player& player);  // records that the player is online now
inline int64_t lastSeen(const Player& player) { return player.GetExtension(state::profile).last_seen(); }

}  // namespace server
