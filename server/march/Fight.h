// Decides battles, applies their results, and sends the reports. The first leg of a side leads it. The losers go home with what
// they have left.
#pragma once

#include "server/march/Legs.h"

namespace server {

void fightForCity(World& world, const std::vector<Leg>& attackers, int64_t ownerId);
// Returns the force of a march relative to that of a city's defenders, as if it arrived now. It is infinite if there are none.
double forceAgainstCity(World& world, const Leg& attacker, int64_t ownerId);

void fightRebel(World& world, const Leg& attacker, int rebelId);

// Fights for a tile or the headquarters. If the attackers win, `stay` is called for each of their legs, after the losers have
// left.
void fightForPlace(World& world, const std::vector<Leg>& attackers, std::vector<Leg> holders, void (*stay)(World&, const Leg&));

// Notifies a player of resources gained or lost by the deeds of others. The ids are resource codes, 0 for gold.
void tellResources(World& world, int64_t userId, const std::vector<rules::Amount>& change);

}  // namespace server
