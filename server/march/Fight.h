// Battles, from the first shot to the reports. Of several legs, the first leads; who is beaten goes home with what is left.
#pragma once

#include "server/march/Legs.h"

namespace server {

void fightForCity(World& world, const std::vector<Leg>& attackers, int64_t ownerId);
// What a march would bring against a city if it arrived now, as a share of the force that defends it; infinite if nobody
// does.
double forceAgainstCity(World& world, const Leg& attacker, int64_t ownerId);

void fightRebel(World& world, const Leg& attacker, int rebelId);

// For a tile or the headquarters. `stay` takes each leg of victorious attackers once the place is empty.
void fightForPlace(World& world, const std::vector<Leg>& attackers, std::vector<Leg> holders, void (*stay)(World&, const Leg&));

// Tells a player what he has got or lost without asking: by resource, 0 for gold.
void tellResources(World& world, int64_t userId, const std::vector<rules::Amount>& change);

}  // namespace server
