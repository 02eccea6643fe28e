// Twelve simulated players around a kingdom's first human. They live for whoever plays: without them, he could never meet
// alliances, reports, the radar or a king. They are ordinary players and send the requests that he sends; what the rules refuse,
// they leave.
#pragma once

#include "server/World.h"

namespace server {

void addBots(World& world);  // from now on, into every kingdom that a human enters

}  // namespace server
