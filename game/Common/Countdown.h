// Time that runs out, as a label or as countdownBar.lyt. Both count by the game's clock for as long as their node lives, so a
// cell of a list needs no timer of its screen.
//
//     countDown(cell.get<Label>("timeLabel"), endTime, [this] { refresh(); });
//     countDown(node("bar"), startTime, endTime, caption);
//
// A second call on the same node takes the place of the first.
#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"

// `ended` runs once, when the time runs out while it is shown.
void countDown(engine::Label& label, double end, std::function<void()> ended = {});
void countDown(engine::Node& bar, double start, double end, std::string caption = {}, std::function<void()> ended = {});

// The bar once, for time that jumps, as that of a job does; `share` is how much is still to come.
void showTimeLeft(engine::Node& bar, double seconds, double share, const std::string& caption = {});
