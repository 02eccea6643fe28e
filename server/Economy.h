// Production over time, and the power of a player.
#pragma once

#include <cstdint>

#include "rules/Resources.h"
#include "state.pb.h"

namespace server {

// Brings a player's resources, energy and daily count of loyalty up to `now`. Call it before anything that costs resources or
// changes production.
void produce(state::Player& player, double now);

rules::Resources inComeOf(const state::Player& player);  // hourly production, before the troops' upkeep

// The power of buildings, units, research, claimed quests and the living commander.
int64_t powerOf(const state::Player& player);

}  // namespace server
