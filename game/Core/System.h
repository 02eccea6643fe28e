// The game's clock: the clock of the device, corrected to server time by the last time sync. All code asks it for the current
// time.
#pragma once

namespace System {

double getEpochTime();               // seconds since the epoch, with a fraction
void setDirrefence(double seconds);  // device time minus server time

}  // namespace System
