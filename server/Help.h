// What alliance members ask one another for help with.
#pragma once

#include "server/World.h"

namespace server {

// Tells the members of a player's alliance, himself among them.
void tellAlliance(World& world, const Player& player, const msg::AllianceNotifyMessageResp& news);

void endHelp(World& world, Player& player, int kind);  // the job of this kind has ended or been given up

}  // namespace server
