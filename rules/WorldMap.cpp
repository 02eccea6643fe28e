/*
 * Converts between area ids, grid cells and tile coordinates, so that places in different areas
 * can be compared. An area id becomes a cell, the difference between two cells times the side of
 * an area becomes an offset in tiles, and distances and angles are then taken in the coordinates
 * of the first place.
 */
#include "rules/WorldMap.h"

#include <cmath>
#include <numbers>

#include "proto/common.pb.h"
#include "rules/Kingdoms.h"

namespace rules {

namespace {

constexpr int SIDE = MapConfig::MAP_AREA_UNIT;
// Cells of the sea have ids only in a square around the kingdoms, which is wider than any player scrolls.
constexpr int FIRST_SEA = 100001, SEA_REACH = 1000, SEA_WIDTH = 2 * SEA_REACH;

// Rounds down, where plain division rounds towards zero: by 512, -1 and -512 give -1, and -513
// gives -2. Otherwise tiles just below 0 would count as part of the area itself.
int floorDiv(int number, int by) { return (number >= 0 ? number : number - by + 1) / by; }

}  // namespace

Place::Place(const msg::Point& point) : d(point.d()), x(point.x()), y(point.y()) {}

msg::Point Place::point() const {
    msg::Point point;
    point.set_d(d);
    point.set_x(x);
    point.set_y(y);
    return point;
}

MapUnit MapUnit::of(Place place) { return {place.d, floorDiv(place.x, SIDE), floorDiv(place.y, SIDE)}; }

bool getIsExsitArea(int area) { return area < FIRST_SEA && mapArea2MapPos(area); }

std::optional<GridCell> mapArea2MapPos(int area) {
    // Undoes the formula in `mapPos2MapArea`: the id 2101001 is 2001000 past the first, which
    // gives the cell (0, 0).
    if (area >= FIRST_SEA)
        return GridCell{(area - FIRST_SEA) / SEA_WIDTH - SEA_REACH, (area - FIRST_SEA) % SEA_WIDTH - SEA_REACH};
    const Nation* nation = nationConfig.find(area);
    // An x of 0 marks a kingdom without a map, so no kingdom can lie in that column.
    if (!nation || !nation->coordinate_x) return {};
    return GridCell{nation->coordinate_x, nation->coordinate_y};
}

int mapPos2MapArea(GridCell cell) {
    for (auto& [area, nation] : nationConfig)
        if (nation.coordinate_x && GridCell{nation.coordinate_x, nation.coordinate_y} == cell) return area;
    // Ids are unique only while x and y are from -1000 to 999; a larger y would run into the next
    // x.
    return FIRST_SEA + (cell.x + SEA_REACH) * SEA_WIDTH + cell.y + SEA_REACH;
}

Place acrossBorder(Place place) {
    if (place.isInArea()) return place;
    // From the cell (3, 4), x = 600 is one step to the right: the result is x = 88 in the area at
    // (4, 4).
    GridCell cell = mapArea2MapPos(place.d).value_or(GridCell{}), step{floorDiv(place.x, SIDE), floorDiv(place.y, SIDE)};
    return {mapPos2MapArea({cell.x + step.x, cell.y + step.y}), place.x - step.x * SIDE, place.y - step.y * SIDE};
}

Place seenFrom(int area, Place place) {
    if (place.d == area) return place;
    auto here = mapArea2MapPos(area), there = mapArea2MapPos(place.d);
    // Without both cells there is no offset, so the coordinates are used as if the areas were the
    // same.
    if (!here || !there) return {area, place.x, place.y};
    return {area, place.x + (there->x - here->x) * SIDE, place.y + (there->y - here->y) * SIDE};
}

double getDistance(Place from, Place to) {
    to = seenFrom(from.d, to);
    return std::hypot(to.x - from.x, to.y - from.y);
}

double getAngle(Place from, Place to) {
    to = seenFrom(from.d, to);
    double degrees = std::atan2(to.y - from.y, to.x - from.x) * 180 / std::numbers::pi;
    return degrees < 0 ? degrees + 360 : degrees;
}

}  // namespace rules
