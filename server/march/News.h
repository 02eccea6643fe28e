// Who hears of a leg, and in which form. Nothing of it is kept: what a client is told at a sync follows from the legs as they
// are.
#pragma once

#include "server/march/Legs.h"

namespace server {

void tellStart(World& world, const Leg& leg);
void tellChange(World& world, const Leg& leg);  // its owner knows already
void tellEnd(World& world, const Leg& leg, Ending how);

// The target has joined another alliance, or the headquarters has a new holder: others are warned from now on. A rally that still
// waits is called off when it would go against friends.
void retarget(World& world, Leg leg, const msg::PlayerInfo& target);

// He has changed sides: who fears his marches, and whose he fears, may be others from now on.
void exchangeWarnings(World& world, const Player& player);

}  // namespace server
