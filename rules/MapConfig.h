// The geometry of a kingdom's area on the world map, in tiles, and the order of what stands on a tile.
#pragma once

namespace rules {

struct TileRect {
    int x, y, width, height;
    // Both edges belong to it.
    constexpr bool contains(int tileX, int tileY) const {
        return tileX >= x && tileX <= x + width && tileY >= y && tileY <= y + height;
    }
};

struct MapConfig {
    enum : int {
        MAP_AREA_UNIT = 512,  // tiles per side of an area; players see y as 511 - y
        // The block in which the objects of the map are loaded: its tiles per side, and how its key is made of its place.
        TILED_X_RESOURCE_UNIT = 8,
        TILED_Y_RESOURCE_UNIT = 8,
        MAP_RESOURCE_UNIT = 4096,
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

// Nobody may settle in the territory of the headquarters. Forest covers it but for the zone around the headquarters.
inline constexpr TileRect MAP_RECT_BIG{216, 216, 79, 79};
inline constexpr TileRect MAP_RECT_MID{252, 252, 6, 6};
inline constexpr TileRect MAP_RECT_SMALL{254, 254, 2, 2};

// A tile's diamond in pixels.
struct MAP_TITLE {
    enum : int { width = 256, height = 148 };
};

// The sign above a city: a bounty on its commander, its commander held prisoner, or a title of the kingdom.
enum class MAP_TITLE_TYPE { bounty = 1, slave, title };

// Tags of the nodes on a tile, which are their z order too.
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
