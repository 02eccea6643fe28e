// What the game gives to a new player.
#pragma once

#include "state.pb.h"

namespace server {

void setUpNewPlayer(state::Player& player);  // a player who has nothing yet but his id

}  // namespace server
