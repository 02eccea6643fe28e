// Shared helpers of the benchmarks. To run these, build the target `bench`, or start `build/release/bench/benchmarks` in the
// project's folder.
#pragma once

#include <benchmark/benchmark.h>

#include <functional>
#include <string>
#include <utility>

#include "engine/TableView.h"
#include "tools/pilot/Pilot.h"

namespace bench {

void readAll();   // loads what the loading screen loads; a player of `start as` skips that screen
Pilot& game();    // the game with a fully built city, without a display; started on the first call
double memory();  // megabytes that the program uses beyond those of an empty window
void present();   // presents the frame, and waits until it is drawn
Pilot::Folders folders();
// Returns the CPU seconds that this thread spends on `work`. Other load on the machine does not count.
double measure(const std::function<void()>& work);

// Calls `work` in the first of at least 12 frames, and draws up to 1,000 until the server has answered everything. Returns the
// CPU seconds of the longest one. Calls `step` after each.
double longestFrame(const std::function<void()>& work, const std::function<void()>& step = {});

// Keeps 256 MB of free heap memory ready while it lives. Without a graphics card, textures are in this memory, and the benchmarks
// would measure how long the system takes to provide it. `memory()` is meaningless meanwhile.
struct CardMemory {
    CardMemory();
    ~CardMemory();
};

// Measures the CPU time of `ours` relative to that of `plain`: the counter "ratio" is the median of all rounds, and the time
// shown is that of `ours`. In each round, each runs twice: the second run is measured, and `between` follows.
void compare(benchmark::State& state, const std::function<void()>& ours, const std::function<void()>& plain,
             const std::function<void()>& between = {});

void takeOver(benchmark::State& state);  // replaces the player's data, so it runs last, after the game has ended

// Scrolls the list down, or up, by 300 points a frame. Returns the CPU time of the longest frame in milliseconds.
double fling(engine::TableView& list, bool up = false);

// Starts the game. Returns the main thread's CPU seconds until the city is loaded, and those of its longest frame. Call
// it in a new process only: `benchmarks start` is for a new player, from the splash on, and `benchmarks start grown` for a
// prepared player, who is logged in.
std::pair<double, double> start(const std::string& player);

}  // namespace bench
