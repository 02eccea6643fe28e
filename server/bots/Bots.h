// Bots: twelve simulated players around the first human player of a kingdom, who would otherwise never see alliances, reports,
// the radar or a king. They are ordinary players, and mostly send ordinary requests; if one is refused, they do without.
#pragma once

#include "server/World.h"

namespace server {

void addBots(World& world);  // from now on, every kingdom that a human player enters gets bots

}  // namespace server
