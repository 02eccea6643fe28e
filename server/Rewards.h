// The one way to give a player something.
#pragma once

#include "rules/Reward.h"
#include "server/World.h"

namespace server {

// Tells nobody: the client books the same by itself, from an answer or from a push of the giver's.
void give(World& world, Player& player, const rules::Reward& reward);

// Items that come unasked: he is told of them.
void deliver(World& world, Player& player, const std::vector<rules::Amount>& items);

}  // namespace server
