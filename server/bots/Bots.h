// Bots: twelve simulated players around the first human player of a kingdom. Without them, a player on a local server would never
// see alliances, reports, the radar or a king. They are ordinary players, and send the same requests as a client. If a request is
// refused, they do without.
#pragma once

#include "server/World.h"

namespace server {

void addBots(World& world);  // from now on, every kingdom that a human player enters gets bots

}  // namespace server
