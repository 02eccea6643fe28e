// Texts about a march that the radar has discovered: what the radar's level reveals, and "unknown" for the rest.
#pragma once

#include <string>

#include "proto/radar.pb.h"
#include "rules/Radar.h"

bool isRevealed(int factId, int radarLevel);
std::string getRadarFact(const msg::RadarEntry& warning, int factId, int radarLevel);  // `factId`: a row of `radarFunConfig`
