// The view onto the world: fingers move and zoom it, and it keeps exactly the areas that the screen covers. Areas come as soon as
// they are seen; what stands on them is fetched when the finger is lifted and when the view has come to rest.
//
// A tile has the address "map/X,Y", by the coordinates that the player sees, in the area of the view's middle.
#pragma once

#include <map>

#include "engine/PanZoom.h"
#include "game/Core/Frame/Screen.h"
#include "game/Map/GameTmxMap.h"

class GameMapView : public Screen {
 public:
    static constexpr const char* NAME = "map";
    explicit GameMapView(rules::Place start) : Screen(NAME), origin(start) {}
    static GameMapView* get();  // nullptr while the player is in his city

    engine::PanZoom& zoomController() const { return *zoom; }
    engine::Node& parentLayer() const { return zoom->content(); }  // holds the areas; may be moved by actions of its own
    engine::Vec2 pointOf(rules::Place place) const;                // the middle of a tile on it
    rules::Place getMidScreenTiled() const;
    GameTmxMap* getVisibleMapByArea(int area) const;

    static bool canShow(rules::Place place);  // false, with a notice, for a place that does not exist
    bool gotoTiledPos(rules::Place place);
    void reload();  // fetches everything in view anew

    std::function<void(engine::PanZoom::Event)> onDrag;

 private:
    struct Span {
        rules::Place first, last;
    };
    void setup() override;
    void closed() override;
    engine::Node* outlet(std::string_view name) override;

    rules::Place placeAt(engine::Vec2 world) const;  // counted from the area of `origin`
    Span seen() const;
    void follow();
    void settle();
    void tap(engine::Vec2 world);

    rules::Place origin;  // the tile at the content's zero: where the last jump led, so that coordinates stay small and exact
    engine::PanZoom* zoom = nullptr;
    std::map<int, GameTmxMap*> visibleMaps;
    rules::Place followed, settled;  // the middle of the view when that was last done
    bool dragging = false;
};
