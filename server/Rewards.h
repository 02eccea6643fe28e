// The one way to give a player something.
#pragma once

#include "rules/Reward.h"
#include "server/World.h"

namespace server {

// Gives without telling the client, which books the same by itself: from an answer, or from a push that the caller sends.
void give(World& world, Player& player, const rules::Reward& reward);

// Gives items that come unasked, and tells the player of them.
void giveAndNotify(World& world, Player& player, const std::vector<rules::Amount>& items);

}  // namespace server
