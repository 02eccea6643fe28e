// One finger on the screen, from its touch to its release.
//
// A touch is offered to the nodes until one claims it and becomes its owner: in `touchArrived`, before its descendants and even
// if the touch is beside it, or in `touchBegan`, after the nodes in front of it. Touches outside of a clipping node's box reach
// neither the node nor its descendants.
//
// Movements go to the owner, then to its ancestors, such as a list around a button, until one returns true. An ancestor that does
// becomes the new owner, and the former one is told that the touch is cancelled.
#pragma once

#include <string>

#include "engine/Geometry.h"

namespace engine {

struct Touch {
    int finger = 0;
    Vec2 start, at, before;  // world coordinates
    double seconds = 0;      // since the touch began
    bool dragged = false;    // has moved further than a tap may; stays true when the finger comes back
    enum class Phase { began, moved, ended, cancelled } phase = Phase::began;

    static constexpr float tapRange = 20;
    // `reaches` treats a box that is smaller than a fingertip as if it were that large.
    static constexpr float fingertip = 88;
    static bool reaches(Size box, Vec2 local) {
        float x = std::max(0.f, (fingertip - box.w) / 2), y = std::max(0.f, (fingertip - box.h) / 2);
        return Rect{-x, -y, box.w + 2 * x, box.h + 2 * y}.contains(local);
    }
    Vec2 moved() const { return at - before; }
};

// How a node treats taps in quick succession; see `Touches::repeats`.
struct TapPolicy {
    static constexpr float doubleClick = .35f, paid = 1, forever = 3600;  // seconds; `paid` leaves time to see what was bought
    std::string continuesTo;       // a key: buttons with equal keys and texts count as one, such as those that claim rewards
    float cooldown = doubleClick;  // seconds until another tap counts; 0: every tap does
    bool spends = false;           // the tap spends an item or gold, takes what can be had only once, or cannot be undone
};

}  // namespace engine
