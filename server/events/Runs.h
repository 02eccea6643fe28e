// An event as it goes: who has scored how much. A target is paid when it is reached, the ranks when the event ends, each once.
#pragma once

#include <vector>

#include "server/Players.h"
#include "server/World.h"
#include "server/events/Calendar.h"
#include "state/quests.pb.h"

namespace server {

const state::EventRun& runOf(const World& world, EventKind kind, const EventWindow& window);  // empty before the first points

// The player or his alliance in this event; without points and at the present level, if it has not scored.
state::Entrant standingOf(const World& world, const state::EventRun& run, rules::EntrantKind entrants, const Player& player);

// Those against whom the entrants of a kingdom are ranked, the best first: all who have reached a target.
std::vector<const state::Entrant*> boardOf(const state::EventRun& run, rules::EntrantKind entrants, int kingdom);

// Adds points of a player, also to his alliance where that competes.
void score(World& world, Player& player, EventKind kind, const EventWindow& window, int64_t points);

}  // namespace server
