// The scores of events. Rewards for a target are given when it is reached, those for ranks when the event ends, each once.
#pragma once

#include <vector>

#include "server/Players.h"
#include "server/World.h"
#include "server/events/Calendar.h"
#include "state/quests.pb.h"

namespace server {

const state::EventRun& runOf(const World& world, EventKind kind, const EventWindow& window);  // empty before the first points

// Returns the entry of the player or their alliance. If there is none yet, returns a new one with only id, kingdom and level.
state::Entrant standingOf(const World& world, const state::EventRun& run, rules::EntrantKind entrants, const Player& player);

// Returns the ranking for a kingdom, best first. It contains only entrants that have reached a target.
std::vector<const state::Entrant*> boardOf(const state::EventRun& run, rules::EntrantKind entrants, int kingdom);

// Adds points to a player and, if alliances compete in the event, to the player's alliance.
void score(World& world, Player& player, EventKind kind, const EventWindow& window, int64_t points);

}  // namespace server
