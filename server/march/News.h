// Notifies players of legs that start, change or end. What was sent is not recorded: a full sync is built from the current legs.
#pragma once

#include "server/march/Legs.h"

namespace server {

void tellStart(World& world, const Leg& leg);
void tellChange(World& world, const Leg& leg);  // not for the owner, who knows already
void tellEnd(World& world, const Leg& leg, Ending how);

// Updates the target of a leg when that player has joined another alliance, or the headquarters has a new holder. From then on,
// others are warned of it. A waiting rally is disbanded if its target has become an ally.
void retarget(World& world, Leg leg, const msg::PlayerInfo& target);

// Updates the warnings of marches by and against a player who has changed alliances.
void exchangeWarnings(World& world, const Player& player);

}  // namespace server
