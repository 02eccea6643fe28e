// Converts tiles to the coordinates that players see and type, in which y counts from the other end. The rest of the map's
// geometry is in rules/WorldMap.h.
#pragma once

#include <string>

#include "rules/WorldMap.h"

namespace GameMapHelper {

constexpr rules::Place transTileCoord(rules::Place place) { return {place.d, place.x, rules::LAST_TILE - place.y}; }  // both ways
std::string transTileCoordString(rules::Place place);  // "<N:1 X:50 Y:256>"; area 0 means the player's own
std::string describe(rules::Place place);              // the same, after the word "coordinates"

}  // namespace GameMapHelper
