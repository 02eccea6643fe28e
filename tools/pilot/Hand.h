// The fingers of a player, who may be in a hurry. The time between their touches is told to the stage, whatever its own clock
// says.
#pragma once

#include <cstdint>
#include <functional>

#include "engine/Geometry.h"

// How often something is done, with so many seconds in between.
struct Pace {
    int times = 1;
    double pause = .1;
};

class Hand {
 public:
    explicit Hand(std::function<void(double seconds)> advance) : advance(std::move(advance)) {}

    void down(engine::Vec2 at, double pause = 1);  // so many seconds after it was lifted
    void up();
    void tapAgain(const Pace& pace);  // where it was, for all times after the first, whatever has appeared there
    void drag(engine::Vec2 from, engine::Vec2 by, double pause = 1);  // and stays there
    void swipe(engine::Vec2 from, engine::Vec2 by, const Pace& pace);
    void pinch(engine::Vec2 middle, float factor);  // two fingers go apart, or together with a factor below 1

 private:
    std::function<void(double)> advance;
    engine::Vec2 finger;    // where it came down, or was dragged to
    uint32_t fingerAt = 0;  // and when, in milliseconds
};
