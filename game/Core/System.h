// The game clock: the device's, corrected by what the last time sync found. The only source of "now".
#pragma once

namespace System {

double getEpochTime();               // seconds since the epoch, with a fraction
void setDirrefence(double seconds);  // device minus server

}  // namespace System
