// What the game gives to a new player.
#pragma once

#include "state.pb.h"

namespace server {

void setUpNewPlayer(state::Player& player);  // `player` has only an id so far

}  // namespace server
