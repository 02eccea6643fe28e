// Gives rewards to players.
#pragma once

#include "rules/Reward.h"
#include "server/World.h"

namespace server {

// Gives a reward without notifying the client: it applies the same reward when it gets the answer, or a push from the caller.
void give(World& world, Player& player, const rules::Reward& reward);

// Gives items, and notifies the client by a push.
void giveAndNotify(World& world, Player& player, const std::vector<rules::Amount>& items);

}  // namespace server
