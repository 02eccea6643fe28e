// Notifies players of legs that start, change or end. These messages are not saved: a full sync is built from the current legs.
#pragma once

#include "server/march/Legs.h"

namespace server {

void tellStart(World& world, const Leg& leg);
void tellChange(World& world, const Leg& leg);  // does not update the owner's list of marches
void tellEnd(World& world, const Leg& leg, Ending how);

// Updates a march, and the warnings of it, after its target has changed alliances or the headquarters has a new holder.
// Disbands a waiting rally if its target has become an ally.
void retarget(World& world, Leg leg, const msg::PlayerInfo& target);

// Updates the warnings of marches by and against a player who has changed alliances.
void exchangeWarnings(World& world, const Player& player);

}  // namespace server
