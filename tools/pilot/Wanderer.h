// Plays without a plan: taps, types, swipes and goes back at random among what is really on the screen. The same seed takes the
// same way.
#pragma once

#include <deque>
#include <random>
#include <string>
#include <vector>

#include "engine/Node.h"

class Wanderer {
 public:
    explicit Wanderer(unsigned seed) : random(seed) {}
    double step();  // gives back how many seconds shall pass after it
    void note(std::string what);
    std::string trail() const;  // the last steps, for whoever wants to know how it came to a fault

 private:
    size_t pick(size_t of) { return random() % of; }
    engine::Vec2 anywhere();
    void swipe();
    bool tapSomething();

    std::minstd_rand random;
    std::deque<std::string> last;
};
