// The fingers of a player who knows the game: he taps twice a second, as soon as he sees where, or faster when he is in a hurry.
#pragma once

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

    void rest();  // for as long as it takes him to tap again, or to find out where
    void down(engine::Vec2 at);
    void up();
    void tapAgain(const Pace& pace);                // where it was, for all times after the first, whatever has appeared there
    void drag(engine::Vec2 from, engine::Vec2 by);  // and stays there
    void swipe(engine::Vec2 from, engine::Vec2 by, const Pace& pace);
    void pinch(engine::Vec2 middle, float factor);  // two fingers go apart, or together with a factor below 1

 private:
    std::function<void(double)> advance;
    engine::Vec2 finger;  // where it came down, or was dragged to
    double tapped = 0;    // when, by the stage's clock
};
