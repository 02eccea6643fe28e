// The device's clock, as it was set when the game began: whoever sets it anew meanwhile moves no countdown. The game never asks
// the system for the time itself, so that a scenario can let hours pass in a moment.
#pragma once

namespace platform {

namespace Clock {
double now();                       // seconds since the epoch, with a fraction
void useManualClock(double epoch);  // from now on the clock stands still and moves by `advance` alone
void advance(double seconds);
}  // namespace Clock

}  // namespace platform
