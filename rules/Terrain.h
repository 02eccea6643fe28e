// What the ground is on every tile of the world. It follows from the place alone, so that game and server know the same lakes
// without a file of a quarter of a million tiles for each kingdom, and goes on across the borders.
#pragma once

#include <cstdint>

#include "rules/Table.h"
#include "rules/WorldMap.h"

namespace rules {

// The first id of each kind of ground. Lakes are the deeper the higher theirs is; the other kinds differ in their looks alone.
enum Terrain : int { PLAIN = 1, HILLS = 10, WOODS = 13, MOUNTAINS = 17, LAKE = 21, DEEPEST = 35 };

struct TerrainKind {
    TextKey title;
    bool validLand = false;  // a city or a camp may stand on it
    void read(Row& row) { row("title", title)("validLand", validLand); }
};
inline const Table<TerrainKind> TileInfo{"Configure/config_gp/TileInfo", "TileInfo"};

int terrainAt(Place place);  // a key of TileInfo; also for a tile beyond the edge of its area
inline bool isLake(Place place) { return terrainAt(place) >= LAKE; }

// From 0 up to 1: chance that is the same whenever it is asked for the same tile. Each purpose takes a salt of its own.
double randomAt(int x, int y, uint64_t salt);
// The same, but changing gently over about `width` tiles; mostly near 0.5.
double noiseAt(double x, double y, double width, uint64_t salt);

}  // namespace rules
