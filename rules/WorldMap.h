// Places in the world, and the distances between them.
//
// Every kingdom on the map has an area of 512 × 512 tiles. The areas lie edge to edge on a grid with the same axes as the tiles.
// Where the grid has no kingdom, there is sea. All coordinates here are the server's: players see and type y as 511 - y.
#pragma once

#include <compare>
#include <optional>

#include "rules/MapConfig.h"

namespace msg {
class Point;
}

namespace rules {

constexpr int LAST_TILE = MapConfig::MAP_AREA_UNIT - 1;

// A tile of an area, as a plain value. `d` is the area; messages use Point instead.
struct Place {
    int d = 0, x = 0, y = 0;

    Place() = default;
    constexpr Place(int area, int x, int y) : d(area), x(x), y(y) {}
    Place(const msg::Point& point);
    msg::Point point() const;

    auto operator<=>(const Place&) const = default;
    bool isInArea() const { return x >= 0 && y >= 0 && x <= LAST_TILE && y <= LAST_TILE; }
    bool isOnBorder() const { return x == 0 || y == 0 || x == LAST_TILE || y == LAST_TILE; }
    bool isHeadquarters() const { return getIsKingDom(x, y); }
    bool isInHeadquartersZone() const { return MAP_RECT_MID.contains(x, y); }
    bool isForbidden() const { return MAP_RECT_BIG.contains(x, y); }  // includes the headquarters zone
};

constexpr Place getKingDomPosition(int area) {
    return {area, MapConfig::HEADQUARTER_POSITION_X, MapConfig::HEADQUARTER_POSITION_Y};
}

// A block of 8 × 8 tiles. The client fetches and watches the objects on the map in such blocks.
struct MapUnit {
    static constexpr int SIDE = MapConfig::TILED_X_RESOURCE_UNIT, PER_AREA = MapConfig::MAP_AREA_UNIT / SIDE;
    int d = 0, column = 0, row = 0;

    static MapUnit of(Place place);
    auto operator<=>(const MapUnit&) const = default;
    bool isValid() const { return column >= 0 && row >= 0 && column < PER_AREA && row < PER_AREA; }
    Place first() const { return {d, column * SIDE, row * SIDE}; }
    Place last() const { return {d, column * SIDE + SIDE - 1, row * SIDE + SIDE - 1}; }
};

// --- the grid of areas
struct GridCell {
    int x = 0, y = 0;
    bool operator==(const GridCell&) const = default;
};
bool getIsExsitArea(int area);  // whether it is a kingdom with a map
// Convert between the ids and the cells of areas. Cells of the sea have ids, too, which no kingdom has. A kingdom without a map
// has no cell.
std::optional<GridCell> mapArea2MapPos(int area);
int mapPos2MapArea(GridCell cell);

Place acrossBorder(Place place);        // converts a tile beyond the edge of its area to one of the area around it
Place seenFrom(int area, Place place);  // the reverse: converts to coordinates of `area`, even beyond its edge

double getDistance(Place from, Place to);  // in tiles, also across areas
double getAngle(Place from, Place to);     // in degrees from the x axis towards the y axis, from 0 up to 360

}  // namespace rules
