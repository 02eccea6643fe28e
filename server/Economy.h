// What becomes of a player's stocks while time goes by, and what he is worth.
#pragma once

#include <cstdint>

#include "rules/Resources.h"
#include "state.pb.h"

namespace server {

// Brings resources, energy and what is counted by the day up to `now`. It comes before all that is paid from them or changes what
// the city produces.
void produce(state::Player& player, double now);

rules::Resources inComeOf(const state::Player& player);  // an hour

// The power of buildings, units, research, claimed quests and the living commander.
int64_t powerOf(const state::Player& player);

}  // namespace server
