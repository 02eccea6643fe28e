// Requests for help with jobs, among the members of an alliance.
#pragma once

#include "server/Alliance.h"

namespace server {

void endHelp(World& world, Player& player, int kind);  // call it when a job of this kind has ended or is cancelled

}  // namespace server
