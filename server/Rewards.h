// Gives rewards to players.
#pragma once

#include "rules/Reward.h"
#include "server/World.h"

namespace server {

// Sends no push: the client applies the same reward itself on the answer to its request, or on a push from the caller.
void give(World& world, Player& player, const rules::Reward& reward);

void giveAndNotify(World& world, Player& player, const std::vector<rules::Amount>& items);

}  // namespace server
