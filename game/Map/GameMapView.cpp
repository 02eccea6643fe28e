/*
 * Works out which tiles are on the screen and keeps a GameTmxMap for the areas they belong to.
 * While the map moves, `follow` adds and places areas; when it stops, `settle` does the same, then
 * removes areas out of view and loads units. `placeAt` and `seen` count tiles from the area of
 * `origin`, even past its border; `rules::acrossBorder` turns such a place into a real one, and
 * `rules::seenFrom` expresses a place from another area. A jump changes `origin`, so all areas
 * must be placed again after it.
 */
#include "game/Map/GameMapView.h"

#include <cstdio>

#include "game/ClickPrompt/MapPrompt.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/UserData.h"
#include "game/Map/GameMapHelper.h"
#include "game/Map/MapObjects.h"
#include "game/Map/MapTaps.h"
#include "game/March/MarchTroopManager.h"

using engine::PanZoom, engine::Vec2;
using rules::MapUnit, rules::Place;

namespace {

constexpr float AREA_SCALE = 2;
// Half a tile in points of `parentLayer`. One step in x goes right and down by these amounts, one
// step in y left and down.
constexpr float HALF_WIDTH = float(rules::MAP_TITLE::width) * AREA_SCALE / 2,
                HALF_HEIGHT = float(rules::MAP_TITLE::height) * AREA_SCALE / 2;
constexpr int KEPT_UNITS = 4;  // units beyond the edges of the screen that stay loaded

}  // namespace

GameMapView* GameMapView::get() { return static_cast<GameMapView*>(Screen::named(NAME)); }

void GameMapView::setup() {
    load("gameMap.lyt");
    zoom = &node<PanZoom>("zoomController");
    zoom->onTap([this](Vec2 at) { tap(at); });
    zoom->onEvent([this](PanZoom::Event event) {
        if (event == PanZoom::Event::began) dragging = true;
        if (event == PanZoom::Event::rested) dragging = false;
        // `ended` settles at once but leaves `dragging` set, so the timer below loads nothing
        // until the map has `rested`.
        if (event == PanZoom::Event::ended || event == PanZoom::Event::rested) settle();
        else follow();
        if (onDrag) onDrag(event);
    });
    // Also loads what is in view while code moves the map, as in the tutorial.
    timers.every(0, [this] {
        if (!dragging && getMidScreenTiled() != settled) settle();
        node("spinner").setVisible(
            std::any_of(visibleMaps.begin(), visibleMaps.end(), [](auto& map) { return map.second->isLoading(); }));
    });
    timers.every(1, [this] {
        for (auto [area, map] : visibleMaps) {
            MapObjects::followTruce(*map);
            MapObjects::updateBuildRunning(*map, zoom->worldBounds());
        }
    });
    if (!rules::getIsExsitArea(origin.d)) origin.d = rules::mapPos2MapArea({});  // shows the sea for a kingdom without a map
    zoom->reset();
    settle();
}

void GameMapView::closed() {
    MarchTroopManager::stop();
    for (auto [area, map] : std::map(visibleMaps)) map->destory();
    // The maps are removed by now, so no pointer to them may stay.
    visibleMaps.clear();
}

engine::Node* GameMapView::outlet(std::string_view name) {
    Place shown = getMidScreenTiled();
    // A name such as "50,256" is a tile; one without two numbers goes to the base class. The mark
    // is an empty node of a tile's size, found again on the next call. Its number is one above
    // that of the touch effect, so that neither is taken for the other.
    if (std::sscanf(std::string(name).c_str(), "%d,%d", &shown.x, &shown.y) != 2) return Screen::outlet(name);
    GameTmxMap* map = getVisibleMapByArea(shown.d);
    if (!map) return nullptr;
    engine::Tile tile = Ground::tileOf(GameMapHelper::transTileCoord(shown));
    constexpr int MARK = rules::MAP_TILE_TOUCH_EFFECT + 1;
    engine::Node* mark = map->touchEffectLayer->at(tile, MARK);
    if (!mark) mark = map->touchEffectLayer->put(engine::make<engine::Node>(), tile, MARK);
    mark->setSize(map->tileSize());
    return mark;
}

// --- places

Vec2 GameMapView::pointOf(Place place) const {
    // Neighbouring areas must be counted from the same corner before the subtraction. A tile 3
    // further in x and 1 in y than `origin` is then 2 half widths to the right and 4 half heights
    // down.
    place = rules::seenFrom(origin.d, place);
    float x = float(place.x - origin.x), y = float(place.y - origin.y);
    return {(x - y) * HALF_WIDTH, -(x + y) * HALF_HEIGHT};
}

Place GameMapView::placeAt(Vec2 world) const {
    Vec2 point = parentLayer().toLocal(world);
    // The inverse of `pointOf`: 2 across and 4 down give x + (4 + 2) / 2 = x + 3 and y + (4 - 2) /
    // 2 = y + 1. Rounding picks the tile whose diamond contains the point.
    float across = point.x / HALF_WIDTH, down = -point.y / HALF_HEIGHT;
    return {origin.d, origin.x + int(std::lround((down + across) / 2)), origin.y + int(std::lround((down - across) / 2))};
}

Place GameMapView::getMidScreenTiled() const { return rules::acrossBorder(placeAt(zoom->worldBounds().middle())); }

// Spans the tiles on the screen, and those below it whose trees and roofs are visible.
GameMapView::Span GameMapView::seen() const {
    auto [left, bottom, width, height] = zoom->worldBounds();
    float right = left + width, top = bottom + height;
    // On the slanted grid, each limit lies in another corner of the screen: the smallest x at the
    // top left, the smallest y at the top right, the largest x at the bottom right and the largest
    // y at the bottom left.
    return {{origin.d, placeAt({left, top}).x - 1, placeAt({right, top}).y - 1},
            {origin.d, placeAt({right, bottom}).x + 2, placeAt({left, bottom}).y + 2}};
}

GameTmxMap* GameMapView::getVisibleMapByArea(int area) const {
    auto found = visibleMaps.find(area);
    return found == visibleMaps.end() ? nullptr : found->second;
}

bool GameMapView::canShow(Place place) {
    return !refuseIf(!rules::getIsExsitArea(place.d), "这个国家不存在,无法跳转") &&
           !refuseIf(!place.isInArea(), "超越国家边界,无法跳转");
}

bool GameMapView::gotoTiledPos(Place place) {
    if (!canShow(place)) return false;
    origin = place;
    // An action still moving the layer would carry the map away from the target.
    parentLayer().stopActions();
    zoom->reset();
    settle();
    return true;
}

void GameMapView::reload() {
    MapPrompt::closeAll();
    MarchTroopManager::stop();
    MarchTroopManager::start();
    for (auto [area, map] : visibleMaps) map->cleanupLoadedIndices();
    // After the cleanup, the jump loads the units again through `settle`. If the middle is in the
    // sea, `canShow` would refuse it and nothing would load, hence the player's city instead.
    Place middle = getMidScreenTiled();
    gotoTiledPos(rules::getIsExsitArea(middle.d) ? middle : Place(UserData::getUserPosition()));
}

// --- areas and units

void GameMapView::follow() {
    auto [first, last] = seen();
    size_t before = visibleMaps.size();
    // The four corners find all areas as long as the span is no longer than an area in either
    // direction.
    for (Place corner : {first, last, Place{origin.d, first.x, last.y}, Place{origin.d, last.x, first.y}}) {
        int area = rules::acrossBorder(corner).d;
        if (visibleMaps.contains(area)) continue;
        rules::GridCell cell = rules::mapArea2MapPos(area).value();
        visibleMaps[area] = parentLayer().add(engine::make<GameTmxMap>(area), cell.x + cell.y);
        visibleMaps[area]->setScale(AREA_SCALE);
    }
    // Runs for the old areas too, since `origin` may have changed. The middle of an area's first
    // tile is put where `pointOf` wants it; `middleOf` is in unscaled points, hence the factor.
    for (auto [area, map] : visibleMaps) map->setPosition(pointOf({area, 0, 0}) - map->middleOf({0, 0}) * AREA_SCALE);
    if (visibleMaps.size() > before) MarchTroopManager::start();
    // Compares tiles, so that the buildings are updated once for each new middle tile and not at
    // every event.
    if (Place middle = getMidScreenTiled(); middle != std::exchange(followed, middle))
        for (auto [area, map] : visibleMaps) MapObjects::updateBuildRunning(*map, zoom->worldBounds());
}

void GameMapView::settle() {
    follow();
    settled = getMidScreenTiled();
    Span span = seen();
    // Loops over a copy because areas are erased on the way.
    for (auto [area, map] : std::map(visibleMaps)) {
        MapUnit first = MapUnit::of(rules::seenFrom(area, span.first)), last = MapUnit::of(rules::seenFrom(area, span.last));
        if (last.column < 0 || last.row < 0 || first.column >= MapUnit::PER_AREA || first.row >= MapUnit::PER_AREA) {
            map->destory();
            visibleMaps.erase(area);
            continue;
        }
        // Keeps more than it loads, so that small moves back and forth do not drop and request the
        // same units. With columns 3 to 6 in view, those from -1 to 10 stay, but only 3 to 6 are
        // requested.
        map->dropUnitsOutside({area, first.column - KEPT_UNITS, first.row - KEPT_UNITS},
                              {area, last.column + KEPT_UNITS, last.row + KEPT_UNITS});
        // An area of sea is shown but never requested. `isValid` leaves out units beyond the
        // border, which the span may include.
        for (int column = first.column; column <= last.column && rules::getIsExsitArea(area); ++column)
            for (int row = first.row; row <= last.row; ++row)
                if (MapUnit unit{area, column, row}; unit.isValid()) map->loadUnit(unit);
    }
}

void GameMapView::tap(Vec2 world) {
    if (GameTmxMap* map = getVisibleMapByArea(rules::acrossBorder(placeAt(world)).d))
        MapTaps::tap(*map, MapObjects::touchedAt(*map, world));
}
