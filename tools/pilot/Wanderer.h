// Taps, types and swipes at random, to find faults. The same seed leads to the same steps while the game is the same.
#pragma once

#include <deque>
#include <random>
#include <string>
#include <vector>

#include "engine/Node.h"

class Wanderer {
 public:
    explicit Wanderer(unsigned seed) : random(seed) {}
    double step();  // returns how many seconds the caller must wait before the next step
    void note(std::string what);
    std::string trail() const;  // describes the last steps, which help to reproduce a fault

 private:
    size_t pick(size_t of) { return random() % of; }
    engine::Vec2 anywhere();
    void swipe();
    bool tapSomething();

    std::minstd_rand random;
    std::deque<std::string> last;
};
