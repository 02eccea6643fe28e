// The current time: that of the device's clock at the start, plus the time since then. Setting the device's clock therefore moves
// no countdown. The game takes date and time only from here, so that a scenario can skip hours.
#pragma once

namespace platform {

namespace Clock {
double now();                       // seconds since the epoch, with a fraction
void useManualClock(double epoch);  // stops the clock at `epoch`: only `advance` moves it
void advance(double seconds);
}  // namespace Clock

}  // namespace platform
