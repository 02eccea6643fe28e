// Gives rewards to players.
#pragma once

#include "rules/Reward.h"
#include "server/World.h"

namespace server {

// Adds a reward without a push: the client adds it by itself, on the answer to its request or on a push from the caller.
void give(World& world, Player& player, const rules::Reward& reward);

void giveAndNotify(World& world, Player& player, const std::vector<rules::Amount>& items);

}  // namespace server
