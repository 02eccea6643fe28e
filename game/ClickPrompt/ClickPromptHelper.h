// Checks before an action on the map. If the action is not possible, a check tells the player why and returns false.
#pragma once

#include <cstdint>

#include "rules/WorldMap.h"

namespace msg {
class PlayerInfo;
}

namespace ClickPromptHelper {

bool isValidRallyPlayer(const msg::PlayerInfo& target);
bool isValidJoinRallyPlayer(int64_t rallyId, int64_t roomLeft);  // also for a rally against the headquarters
bool isValidReinforcePlayer(const msg::PlayerInfo& target);

// Moves the player's city to a place, after checks and warnings, and if the player agrees to use an item.
void seniorTeleport(rules::Place place);

}  // namespace ClickPromptHelper
