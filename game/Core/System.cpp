/*
 * Returns device time minus a stored difference, which starts at 0.
 */
#include "game/Core/System.h"

#include "platform/Clock.h"

namespace {
double difference = 0;
}

double System::getEpochTime() { return platform::Clock::now() - difference; }
void System::setDirrefence(double seconds) { difference = seconds; }
