// Gives rewards, counts actions for growth quests, and checks whether a player can use timed quests.
#pragma once

#include <span>

#include "rules/Quests.h"
#include "server/World.h"

namespace server {

// Gives rewards, and notifies the client.
void giveRewards(World& world, Player& player, std::span<const rules::Bean> rewards);

// Counts an action for growth quests. `subject`: the troop, quality or the like that quests can ask for; 0: none.
void countForQuests(Player& player, rules::Goal goal, int subject = 0, int64_t times = 1);

// Returns a `rules::Result`: why the player cannot use timed quests of this kind (start, speed up, claim or replace them), or 0.
int objectionTo(const World& world, const Player& player, int timedKind);

}  // namespace server
