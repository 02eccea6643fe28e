// A view of one large node, such as a city or a map, which fingers, the mouse wheel and code can move and zoom.
//
// One finger drags the content, which then glides on; two also scale it; the wheel scales it around the pointer. Nodes on the
// content can be tapped. The view takes over a touch that becomes a drag, and all touches when there are several.
//
// The view has no position or zoom besides those of the content, so that actions can also move the content directly.
#pragma once

#include <functional>
#include <vector>

#include "engine/Action.h"

namespace engine {

class PanZoom : public Node {
 public:
    explicit PanZoom(Ref<Node> content = engine::make<Node>());
    Node& content() const { return *pane; }
    Node& inside() override { return *pane; }

    // --- zoom: the content's scale
    void setZoomRange(float least, float most, float start);  // also zooms to `start`
    float zoom() const { return pane->scale().x; }
    void setZoom(float zoom);  // around the middle of the view

    // --- place, in the content's coordinates
    // Without edges, the content can leave the view entirely, as an endless map does.
    void setEdges(bool yes) { edges = yes; }
    void centre(Vec2 point);
    // Moves a point to the middle of the view, or as near as the edges allow. `done` runs only on arrival.
    void glideTo(Vec2 point, float seconds, std::function<void()> done = {}, Easing easing = ease::expoOut);
    void glideTo(const Node& node, float seconds, std::function<void()> done = {});  // the node is on the content
    // Centres the view on a node that is far from its middle: near the edges, other things may cover the node.
    static void reveal(Node& node);
    void reset();                     // back to the start zoom and the middle of the content
    void halt();                      // stops gliding and zooming at once
    void enter(float seconds = .8f);  // an effect for a view that appears: zooms out to the current zoom from a closer one

    // --- switches, on by default
    void setEnableMove(bool yes);                       // whether the player can pan and zoom
    void setEnableClick(bool yes) { clickable = yes; }  // whether the content and the nodes on it can be tapped

    // --- events; `began` and `ended`: of a drag; `rested`: the content has come to rest
    enum class Event { began, moved, zoomed, ended, rested };
    void onEvent(std::function<void(Event)> listener) { heard = std::move(listener); }
    // Taps that no node on the content claims.
    void onTap(std::function<void(Vec2 world)> listener) { tapped = std::move(listener); }

    void setSize(Size size) override;
    bool touchArrived(const Touch& touch) override;
    bool touchBegan(const Touch&) override { return true; }
    const TapPolicy* tapPolicy() const override;
    bool touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;
    bool wheel(Vec2 at, float lines) override;
    void update(float seconds) override;
    static void registerElement();  // the layout element `panzoom`

 private:
    struct Finger {
        int id;
        Vec2 at;  // in this node's coordinates
    };
    struct Grip {
        Vec2 middle;
        float spread = 0;
    };
    Vec2 middle() const { return toWorld(Vec2{size().w / 2, size().h / 2}); }
    Grip grip() const;
    Finger* known(int finger);
    void forgetLifted(int finger = -1);
    void notify(Event event);
    void shift(Vec2 by);
    void push(Vec2 by);
    void scaleTo(float zoom, Vec2 around);
    void scaleWithin(float zoom);
    void pinch(float factor, Vec2 around);
    Vec2 overhang() const;      // the movement that makes the content fill the view again
    Vec2 placeFor(Vec2 point);  // the content's position with `point` in the middle of the view, or near it
    void settle(float seconds);

    Ref<Node> pane;
    std::vector<Finger> fingers;
    float least = 1, most = 1, start = 1, targetZoom = 0;  // `targetZoom`: the zoom that the content is approaching, or 0
    Vec2 pivot, speed, travelled;
    bool edges = true, movable = true, clickable = true;
    bool dragging = false, ignoresTaps = false, settling = false;
    std::function<void(Event)> heard;
    std::function<void(Vec2)> tapped;
};

}  // namespace engine
