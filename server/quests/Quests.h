// What growth quests, timed quests and events share on the server.
#pragma once

#include <span>

#include "rules/Quests.h"
#include "server/World.h"

namespace server {

// Gives the player these things, and tells his client of them.
void giveRewards(World& world, Player& player, std::span<const rules::Bean> rewards);

// Counts something that growth quests ask for. `subject` is the first of a pair in their parameters.
void countForQuests(Player& player, rules::Goal goal, int subject = 0, int64_t times = 1);

// Why he may neither begin timed quests of this kind, nor speed them up, claim them or have others for them; 0 if he may.
int objectionTo(const World& world, const Player& player, int timedKind);

}  // namespace server
