// The game's clock: that of the device, corrected by the last time sync. Take the current time from here.
#pragma once

namespace System {

double getEpochTime();               // seconds since the epoch, with a fraction
void setDirrefence(double seconds);  // device time minus server time

}  // namespace System
