// Counts down to a moment, on a label or on countdownBar.lyt. A countdown follows the game's clock and lives as long as its node,
// so a cell of a list needs no timer of its screen.
//
//     countDown(cell.get<Label>("timeLabel"), endTime, [this] { refresh(); });
//     countDown(node("bar"), startTime, endTime, caption);
//
// A second call for the same node replaces the first.
#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"

// `ended` is called once, when the time is over and the node is in the running scene; never, if it is over already.
void countDown(engine::Label& label, double end, std::function<void()> ended = {});
void countDown(engine::Node& bar, double start, double end, std::string caption = {}, std::function<void()> ended = {});

// Sets the bar without counting down, for times that can jump, such as those of jobs. `share` is the unfilled fraction.
void showTimeLeft(engine::Node& bar, double seconds, double share, const std::string& caption = {});
