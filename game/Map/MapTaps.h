// Handles taps on tiles: the tapped thing darkens for a moment, then its prompt opens. During the opening tutorial, any tap opens
// the prompt of the tile to which that leads.
#pragma once

#include "rules/WorldMap.h"

class GameTmxMap;

namespace MapTaps {

void tap(GameTmxMap& map, rules::Place place);

}  // namespace MapTaps
