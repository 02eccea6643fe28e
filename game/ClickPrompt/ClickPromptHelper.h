// What speaks against an action on the map. Each check tells the player the first reason that it finds, and then answers false.
#pragma once

#include <cstdint>

#include "rules/WorldMap.h"

namespace msg {
class PlayerInfo;
}

namespace ClickPromptHelper {

bool isValidRallyPlayer(const msg::PlayerInfo& target);
bool isValidJoinRallyPlayer(int64_t rallyId, int64_t roomLeft);  // also of a rally against the headquarters
bool isValidReinforcePlayer(const msg::PlayerInfo& target);

// The whole way of moving the city there: the checks, the warnings, the item, the request.
void seniorTeleport(rules::Place place);

}  // namespace ClickPromptHelper
