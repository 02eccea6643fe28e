// What alliance members ask one another for help with.
#pragma once

#include "server/Alliance.h"

namespace server {

void endHelp(World& world, Player& player, int kind);  // the job of this kind has ended or been given up

}  // namespace server
