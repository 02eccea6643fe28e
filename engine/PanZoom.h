// Lets fingers, wheel and code move and scale one large node, such as a city or a map.
//
// One finger drags the content, which then glides on; two also scale it; the wheel scales around the pointer. What lies on the
// content is touched first and keeps its taps: a finger that drags, and any of several fingers, is taken away from it.
//
// The content's own position and scale are the only truth, so it may also be moved by actions of its own.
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
    void setZoomRange(float least, float most, float start);  // and shows it at `start`
    float zoom() const { return pane->scale().x; }
    void setZoom(float zoom);  // the middle stays where it is

    // --- place: points are those of the content
    // Without edges the content may leave the view altogether, as a map without end does.
    void setEdges(bool yes) { edges = yes; }
    void centre(Vec2 point);
    // Brings a point to the middle, or as near to it as the edges allow.
    // `done` runs on arrival, not when a finger or `halt` ends the way.
    void glideTo(Vec2 point, float seconds, std::function<void()> done = {}, Easing easing = ease::expoOut);
    void glideTo(const Node& node, float seconds, std::function<void()> done = {});  // somewhere on the content
    // Brings a node on the content of a view to its middle, if it lies beyond it or near its edges, where other things may cover
    // it.
    static void reveal(Node& node);
    void reset();                     // the first zoom, the content's middle in the middle
    void halt();                      // ends gliding and zooming at once
    void enter(float seconds = .8f);  // comes a little nearer and settles, when the player arrives

    // --- switches; both are on at first
    void setEnableMove(bool yes);                       // by hand: panning and zooming
    void setEnableClick(bool yes) { clickable = yes; }  // taps on the content and what lies on it

    // --- what happens: `moved` whenever the content moves by hand or by itself, `ended` when the last finger of a drag is
    // lifted, `rested` when the content stands still after that
    enum class Event { began, moved, zoomed, ended, rested };
    void onEvent(std::function<void(Event)> listener) { heard = std::move(listener); }
    // Hears a tap that nothing on the content took.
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
    static void registerElement();  // the element `panzoom`

 private:
    struct Finger {
        int id;
        Vec2 at;  // in this node
    };
    struct Grip {
        Vec2 middle;
        float spread = 0;
    };
    Vec2 middle() const { return toWorld(Vec2{size().w / 2, size().h / 2}); }
    Grip grip() const;
    Finger* known(int finger);
    void forgetLifted(int finger = -1);
    void tell(Event event);
    void shift(Vec2 by);
    void push(Vec2 by);
    void scaleTo(float zoom, Vec2 around);
    void scaleWithin(float zoom);
    void pinch(float factor, Vec2 around);
    Vec2 overhang() const;      // how far the content has to move to fill the view again
    Vec2 placeFor(Vec2 point);  // of the content, so that the point is in the middle
    void settle(float seconds);

    Ref<Node> pane;
    std::vector<Finger> fingers;
    float least = 1, most = 1, start = 1, wanted = 0;  // `wanted`: the zoom that is being gone to, or 0
    Vec2 pivot, speed, travelled;
    bool edges = true, movable = true, clickable = true;
    bool dragging = false, tapless = false, restless = false;
    std::function<void(Event)> heard;
    std::function<void(Vec2)> tapped;
};

}  // namespace engine
