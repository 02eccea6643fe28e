// What a tap on a tile opens: the thing darkens for a moment, and then its prompt comes.
#pragma once

#include "game/Core/Hook.h"
#include "rules/WorldMap.h"

class GameTmxMap;

namespace MapTaps {

void tap(GameTmxMap& map, rules::Place place);

inline Hook<bool(rules::Place)> isBarred;  // the tutorial lets the player tap one tile only

}  // namespace MapTaps
