// Taps and swipes like an experienced player: half a second after the last touch or a new page. Repetitions can be faster.
#pragma once

#include <functional>

#include "engine/Geometry.h"

// How often an action is repeated, with `pause` seconds in between.
struct Pace {
    int times = 1;
    double pause = .1;
};

class Hand {
 public:
    explicit Hand(std::function<void(double seconds)> advance) : advance(std::move(advance)) {}

    void rest();  // waits until the player would tap again
    void down(engine::Vec2 at);
    void up();
    void tapAgain(const Pace& pace);                // repeats the last tap in the same place, `pace.times` - 1 times
    void drag(engine::Vec2 from, engine::Vec2 by);  // the finger stays down at the end
    void swipe(engine::Vec2 from, engine::Vec2 by, const Pace& pace);
    void pinch(engine::Vec2 middle, float factor);  // two fingers move apart, or together if `factor` is below 1

 private:
    std::function<void(double)> advance;
    engine::Vec2 finger;  // where it was put down, or dragged to
    double tapped = 0;    // when the finger was last put down, by the stage's clock
};
