// One finger on the screen, from its touch to its release.
//
// The touch goes to the nodes under it, front to back, until one claims it; that one owns it and hears how it goes on. Nodes
// above the owner, such as a list around a button, see it move too and may take it over; the former owner is then told that it is
// cancelled. An owner that answers a movement with true keeps the touch from them. Nobody is touched outside of a clipping node
// that he stands on.
#pragma once

#include <string>

#include "engine/Geometry.h"

namespace engine {

struct Touch {
    int finger = 0;
    Vec2 start, at, before;  // world coordinates
    double seconds = 0;      // since the touch began
    bool dragged = false;    // went further than a tap may; stays so when the finger comes back
    enum class Phase { began, moved, ended, cancelled } phase = Phase::began;

    static constexpr float tapRange = 20;
    // What is smaller than a fingertip can be touched a little beside it, too.
    static constexpr float fingertip = 88;
    static bool reaches(Size box, Vec2 local) {
        float x = std::max(0.f, (fingertip - box.w) / 2), y = std::max(0.f, (fingertip - box.h) / 2);
        return Rect{-x, -y, box.w + 2 * x, box.h + 2 * y}.contains(local);
    }
    Vec2 moved() const { return at - before; }
};

// What a button makes of taps that follow one another in a hurry; see Touches.h.
struct Haste {
    static constexpr float doubleClick = .35f, paid = 1, forever = 3600;  // who has paid is to see for what
    std::string onward;        // they go on to whatever says the same word, such as the next reward that can be claimed
    float rest = doubleClick;  // in seconds, until one more of them counts; 0: each does
    bool spends = false;       // an item, gold, or what can be had once; or it can't be taken back, like a yes to a question
};

}  // namespace engine
