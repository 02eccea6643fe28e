// A warning in the words of a radar: what its level reveals, and "unknown" for all else.
#pragma once

#include <string>

#include "proto/radar.pb.h"
#include "rules/Radar.h"

bool isRevealed(int factId, int radarLevel);
std::string getRadarFact(const msg::RadarEntry& warning, int factId, int radarLevel);  // a row of `radarFunConfig`
