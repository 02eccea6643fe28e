// How long the player's marches would take, as the screens say it before one is sent. The server counts alike and has the last
// word.
#pragma once

#include "rules/MarchKinds.h"
#include "rules/Resources.h"

namespace msg {
class Point;
}

namespace MarchHelper {

// Whole seconds from the player's city.
int64_t getMarchTime(const msg::Point& dest, int marchType, const std::vector<rules::Amount>& troops = {},
                     bool withCommander = false);
bool crossesForbiddenZone(const msg::Point& dest);

int getMarchSlot();  // the most marches that any command center allows him

}  // namespace MarchHelper
