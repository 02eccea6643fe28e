// What the measurements share. They are ratios and counts, since machines differ: `build/release/bench/benchmarks` from the
// project's folder, or the target `bench`.
#pragma once

#include <benchmark/benchmark.h>

#include <functional>
#include <string>
#include <utility>

#include "engine/TableView.h"
#include "tools/pilot/Pilot.h"

namespace bench {

void readAll();   // what players get behind the loading screen, which a prepared one never sees
Pilot& game();    // a player in his city, fully built, in a window that nobody sees
double memory();  // megabytes that the program has taken since there was a window with nothing in it
void present();   // shows the frame, and waits until it is drawn
Pilot::Folders folders();
// Seconds that this thread itself works for it, however much else the machine has to do.
double measure(const std::function<void()>& work);

// The most that one frame takes this thread, from the one that begins with `work` on, until all answers have come and what has
// appeared stands still. `step` comes after each frame.
double longestFrame(const std::function<void()>& work, const std::function<void()>& step = {});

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

// The longest frame while a finger flings the list as fast as it can, in milliseconds.
double fling(engine::TableView& list, bool up = false);

// Seconds of the main thread until a player can tap his city, and its longest frame on the way. Only a program that has done
// nothing else yet can tell: `benchmarks start` for a new player, from the splash on, and `benchmarks start grown` for a prepared
// one, who is logged in.
std::pair<double, double> start(const std::string& player);

}  // namespace bench
