// The view of the world map, with a GameTmxMap for each area on the screen. An area is added as soon as it becomes visible. What
// is on its tiles is not fetched while the player drags the map, but afterwards.
//
// The address of a tile for `Screen::find` is "map/X,Y", with the coordinates that the player sees, in the area at the middle of
// the screen.
#pragma once

#include <map>

#include "engine/PanZoom.h"
#include "game/Core/Frame/Screen.h"
#include "game/Map/GameTmxMap.h"

class GameMapView : public Screen {
 public:
    static constexpr const char* NAME = "map";
    explicit GameMapView(rules::Place start) : Screen(NAME), origin(start) {}
    static GameMapView* get();  // nullptr while the player is in the city

    engine::PanZoom& zoomController() const { return *zoom; }
    engine::Node& parentLayer() const { return zoom->content(); }  // holds the areas; actions may move it
    engine::Vec2 pointOf(rules::Place place) const;                // the middle of a tile, in points of `parentLayer`
    rules::Place getMidScreenTiled() const;
    GameTmxMap* getVisibleMapByArea(int area) const;

    static bool canShow(rules::Place place);  // false, with a notice, for a place that does not exist
    bool gotoTiledPos(rules::Place place);
    void reload();  // fetches everything in view again

    std::function<void(engine::PanZoom::Event)> onDrag;

 private:
    struct Span {
        rules::Place first, last;
    };
    void setup() override;
    void closed() override;
    engine::Node* outlet(std::string_view name) override;

    rules::Place placeAt(engine::Vec2 world) const;  // relative to the area of `origin`, so that x and y may be outside of it
    Span seen() const;
    void follow();  // places the areas, and adds those that have come into view
    void settle();  // also removes areas out of view, and loads the visible units
    void tap(engine::Vec2 world);

    // The tile at point (0, 0) of the content. It is the target of the last jump, so that coordinates stay small and exact.
    rules::Place origin;
    engine::PanZoom* zoom = nullptr;
    std::map<int, GameTmxMap*> visibleMaps;
    rules::Place followed, settled;  // the middle of the view at the last `follow` and `settle`
    bool dragging = false;
};
