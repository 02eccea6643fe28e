// Decides battles, applies the results, and sends the reports. The first attacking leg leads the others.
#pragma once

#include "server/march/Legs.h"

namespace server {

void fightForCity(World& world, const std::vector<Leg>& attackers, int64_t ownerId);
// Returns the force of a march relative to that of a city's defenders now; infinite if there are none.
double forceAgainstCity(World& world, const Leg& attacker, int64_t ownerId);

void fightRebel(World& world, const Leg& attacker, int rebelId);

// Fights for a tile or the headquarters. `stay` is called for each leg of victorious attackers, after the losers have left.
void fightForPlace(World& world, const std::vector<Leg>& attackers, std::vector<Leg> holders, void (*stay)(World&, const Leg&));

// Notifies a player of resources gained or lost without a request of their own. The ids in `change` are resource codes; 0: gold.
void tellResources(World& world, int64_t userId, const std::vector<rules::Amount>& change);

}  // namespace server
