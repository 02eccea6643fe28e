/*
 * Derives terrain from tests in a fixed order: the sea outside the kingdoms, reserved zones, then
 * water, height and trees, each reached only where the earlier ones did not apply. The noise takes
 * world coordinates rather than those of an area, so it runs on across borders. It is interpolated
 * between random numbers on a grid.
 */
#include "rules/Terrain.h"

#include <algorithm>
#include <cmath>

#include "rules/Random.h"

namespace rules {

namespace {

enum Salt : uint64_t { WATER = 1, BAYS, HEIGHT, RIDGES, TREES, CLEARINGS, LOOK };

constexpr double WATER_LINE = .76, DEPTH_OF_A_STEP = .012;
constexpr double HILL_LINE = .68, MOUNTAIN_LINE = .76, TREE_LINE = .64;

// Returns the approximate distance from a tile of the sea to the nearest kingdom, in tiles; `farthest` if it is greater.
int offShore(Place place) {
    constexpr int farthest = 7;
    for (int far = 1; far < farthest; ++far)
        for (int dx : {-far, 0, far})
            for (int dy : {-far, 0, far})
                if (Place near{place.d, place.x + dx, place.y + dy}; !near.isInArea() && getIsExsitArea(acrossBorder(near).d))
                    return far;
    return farthest;
}

}  // namespace

// The casts to 32 bits come first because coordinates can be negative: otherwise the sign bits of
// `y` would overwrite those of `x`.
double randomAt(int x, int y, uint64_t salt) { return randomOf(uint64_t(uint32_t(x)) << 32 | uint32_t(y), salt); }

double noiseAt(double x, double y, double width, uint64_t salt) {
    auto eased = [](double share) { return share * share * (3 - 2 * share); };
    x /= width;
    y /= width;
    int left = int(std::floor(x)), top = int(std::floor(y));
    auto along = [&](int row) { return std::lerp(randomAt(left, row, salt), randomAt(left + 1, row, salt), eased(x - left)); };
    return std::lerp(along(top), along(top + 1), eased(y - top));
}

int terrainAt(Place place) {
    place = acrossBorder(place);
    // One tile off shore, the id is 21 + 2 * 1 = 23; at the greatest distance it is 21 + 2 * 7 =
    // 35, the deepest.
    if (!getIsExsitArea(place.d)) return std::min<int>(DEEPEST, LAKE + 2 * offShore(place));
    GridCell cell = *mapArea2MapPos(place.d);
    int x = cell.x * MapConfig::MAP_AREA_UNIT + place.x, y = cell.y * MapConfig::MAP_AREA_UNIT + place.y;
    auto anyOf = [&](int first, int end) { return first + int(randomAt(x, y, LOOK) * (end - first)); };
    if (place.isInHeadquartersZone()) return PLAIN;
    if (place.isForbidden()) return anyOf(WOODS, MOUNTAINS);

    double water = .75 * noiseAt(x, y, 9, WATER) + .25 * noiseAt(x, y, 3, BAYS);
    // Water of 0.80, for example, is 0.04 above the line, or 3.3 steps, which gives id 24.
    if (water > WATER_LINE) return std::min<int>(DEEPEST, LAKE + int((water - WATER_LINE) / DEPTH_OF_A_STEP));
    double height = .6 * noiseAt(x, y, 6, HEIGHT) + .4 * noiseAt(x, y, 2, RIDGES);
    if (height > MOUNTAIN_LINE) return anyOf(MOUNTAINS, LAKE);
    if (height > HILL_LINE) return anyOf(HILLS, WOODS);
    double trees = .6 * noiseAt(x, y, 4, TREES) + .4 * randomAt(x, y, CLEARINGS);
    return trees > TREE_LINE ? anyOf(WOODS, MOUNTAINS) : anyOf(PLAIN, HILLS);
}

}  // namespace rules
