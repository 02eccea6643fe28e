// The time of the device's clock at the start, counted on by a clock that cannot be set, so that a change of the device's time
// moves no countdown. The game takes the time only from here: a scenario can skip hours.
#pragma once

namespace platform {

namespace Clock {
double now();                       // seconds since the epoch, with a fraction
void useManualClock(double epoch);  // stops the clock at `epoch`: only `advance` moves it
void advance(double seconds);
}  // namespace Clock

}  // namespace platform
