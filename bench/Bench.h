// What the measurements share. They are ratios and counts, since machines differ: `build/release/bench/benchmarks` from the
// project's folder, or the target `bench`.
#pragma once

#include <benchmark/benchmark.h>

#include <functional>
#include <string>

#include "tools/pilot/Pilot.h"

namespace bench {

Pilot& game();    // a player in his city, fully built, in a window that nobody sees
double memory();  // megabytes that the program has taken since there was a window with nothing in it
void present();   // shows the frame, and waits until it is drawn
Pilot::Folders folders();
double measure(const std::function<void()>& work);  // seconds that this thread itself works for it

// Without a graphics card, textures lie in the program's own memory. As long as this lives, as much of that is at hand as a card
// has, or we would measure how long the system needs to hand it out. `memory` tells nothing meanwhile.
struct CardMemory {
    CardMemory();
    ~CardMemory();
};

// How often `ours` could run in the time that `plain` takes the other way round: the counter "ratio" is the median of all rounds,
// and the time shown is that of `ours`. Only what this thread itself works counts.
void compare(benchmark::State& state, const std::function<void()>& ours, const std::function<void()>& plain,
             const std::function<void()>& between = {});

void takeOver(benchmark::State& state);  // needs the player's state to itself, so it comes last, when the game has ended

// Seconds of the main thread from the splash until a new player can tap his city. Only a program that has done nothing else yet
// can tell: `benchmarks start`.
double start();

}  // namespace bench
