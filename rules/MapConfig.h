// The size and the zones of a kingdom's area on the world map, in tiles, and the z order of the nodes on a tile.
#pragma once

namespace rules {

struct TileRect {
    int x, y, width, height;
    // Includes both edges, so the rectangle covers `width + 1` by `height + 1` tiles.
    constexpr bool contains(int tileX, int tileY) const {
        return tileX >= x && tileX <= x + width && tileY >= y && tileY <= y + height;
    }
};

struct MapConfig {
    enum : int {
        MAP_AREA_UNIT = 512,  // tiles per side of an area; players see y as 511 - y
        // Map objects are loaded in blocks of this width and height, in tiles.
        TILED_X_RESOURCE_UNIT = 8,
        TILED_Y_RESOURCE_UNIT = 8,
        MAP_RESOURCE_UNIT = 4096,  // not used
        FOREST_ZONE_START_X = 216,
        FOREST_ZONE_START_Y = 216,
        FOREST_ZONE_END_X = 295,
        FOREST_ZONE_END_Y = 295,
        HEADQUARTER_ZONE_START_X = 252,
        HEADQUARTER_ZONE_START_Y = 252,
        HEADQUARTER_ZONE_END_X = 258,
        HEADQUARTER_ZONE_END_Y = 258,
        HEADQUARTER_POSITION_X = 255,
        HEADQUARTER_POSITION_Y = 255,
    };
};

constexpr bool getIsKingDom(int x, int y) {
    return x == MapConfig::HEADQUARTER_POSITION_X && y == MapConfig::HEADQUARTER_POSITION_Y;
}

// The forbidden zone: a city there has no shield, and moves to a random place when it is defeated. Forest covers all of it except
// for the headquarters zone (MAP_RECT_MID), where no city can be.
inline constexpr TileRect MAP_RECT_BIG{216, 216, 79, 79};
inline constexpr TileRect MAP_RECT_MID{252, 252, 6, 6};
inline constexpr TileRect MAP_RECT_SMALL{254, 254, 2, 2};

// The size of a tile's diamond in points.
struct MAP_TITLE {
    enum : int { width = 256, height = 148 };
};

// The sign above a city: a bounty on its commander, a captured commander in its prison, or a title of the kingdom. Not used.
enum class MAP_TITLE_TYPE { bounty = 1, slave, title };

// The tags of the nodes on a tile, which are also their z order.
enum MapChildTag : int {
    MAP_TILE_TOUCH_EFFECT = 0,
    MAP_CHILD_TAG_FOREST = 100,
    MAP_CHILD_TAG_CITY = 201,
    MAP_CHILD_TAG_RESOURCE = 400,
    MAP_CHILD_TAG_REBEL = 402,
    MAP_CHILD_TAG_TROOP = 500,
    MAP_CHILD_TAG_QUARTER = 600,
    MAP_CHILD_TAG_QUARTER_EFFECT = 601,
    MAP_CHILD_TAG_LEVEL_SIGN = 700,
    MAP_CHILD_TAG_CITY_NAME = 900,
    MAP_CHILD_TAG_TELEPORT = 1000,
    MAP_CHILD_TAG_TITLE = 1100,
    MAP_CHILD_TAG_CITY_EFFECT2 = 1200,
};
inline constexpr int GAME_MAP_CONTAINER_LAYER_TAG = 1002;
inline constexpr int GAME_MAP_ZOOM_LAYER_TAG = 1003;

}  // namespace rules
