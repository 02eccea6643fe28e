// Simulates the fingers of an experienced player, who waits half a second after each touch, and after a page or dialog has
// opened or closed. Repeated taps and swipes can follow faster.
#pragma once

#include <functional>

#include "engine/Geometry.h"

// How many times a tap or swipe is done, with `pause` seconds in between.
struct Pace {
    int times = 1;
    double pause = .1;
};

class Hand {
 public:
    explicit Hand(std::function<void(double seconds)> advance) : advance(std::move(advance)) {}

    void rest();  // waits until half a second after the last touch began, and after a page or dialog has opened or closed
    void down(engine::Vec2 at);
    void up();
    void tapAgain(const Pace& pace);                // repeats the last tap `pace.times` - 1 times
    void drag(engine::Vec2 from, engine::Vec2 by);  // moves a finger, and leaves it down
    void swipe(engine::Vec2 from, engine::Vec2 by, const Pace& pace);
    void pinch(engine::Vec2 middle, float factor);  // two fingers move apart, or together if `factor` is below 1

 private:
    std::function<void(double)> advance;
    engine::Vec2 finger;  // last position of the finger
    double tapped = 0;    // when the finger was last put down, by `Stage::now`
};
