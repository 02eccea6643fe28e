// What a tap on a tile opens: the thing darkens for a moment, and then its prompt comes.
#pragma once

#include "rules/WorldMap.h"

class GameTmxMap;

namespace MapTaps {

void tap(GameTmxMap& map, rules::Place place);

}  // namespace MapTaps
