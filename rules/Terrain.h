// The terrain of every tile in the world. It is computed from the coordinates alone, so that client and server agree without a
// map file for each kingdom. It continues across the borders between kingdoms.
#pragma once

#include <cstdint>

#include "rules/Table.h"
#include "rules/WorldMap.h"

namespace rules {

// The first id of each kind of terrain, and that of the deepest lake. The higher the id of a lake, the deeper it is. Within the
// other kinds, the ids differ only in their looks.
enum Terrain : int { PLAIN = 1, HILLS = 10, WOODS = 13, MOUNTAINS = 17, LAKE = 21, DEEPEST = 35 };

struct TerrainKind {
    TextKey title;
    bool validLand = false;  // whether a city or a camp can be there
    void read(Row& row) { row("title", title)("validLand", validLand); }
};
inline const Table<TerrainKind> TileInfo{"Configure/config_gp/TileInfo", "TileInfo"};

int terrainAt(Place place);  // a key of `TileInfo`; `x` and `y` may be beyond the edge of the area
inline bool isLake(Place place) { return terrainAt(place) >= LAKE; }

// Returns a random number from 0 up to 1 that is always the same for a tile. Each purpose uses a salt of its own.
double randomAt(int x, int y, uint64_t salt);
// Like `randomAt`, but changes smoothly over about `width` tiles. Most values are near 0.5.
double noiseAt(double x, double y, double width, uint64_t salt);

}  // namespace rules
