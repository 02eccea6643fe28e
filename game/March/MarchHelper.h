// Calculates times and limits of the player's marches before they are sent. The server calculates them again, and decides.
#pragma once

#include "rules/MarchKinds.h"
#include "rules/Resources.h"

namespace msg {
class Point;
}

namespace MarchHelper {

// Returns the duration of a march from the player's city, in whole seconds.
int64_t getMarchTime(const msg::Point& dest, int marchType, const std::vector<rules::Amount>& troops = {},
                     bool withCommander = false);
bool crossesForbiddenZone(const msg::Point& dest);

int getMarchSlot();  // most marches at once, at the command center's highest level

}  // namespace MarchHelper
