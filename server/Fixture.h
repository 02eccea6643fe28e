// Reads a prepared player: a `state.Player` as text. One that is `like` another file's player holds only what is added or
// different; a building on the same tile, or an item, troop or trap of the same kind, takes the place of the other's.
#pragma once

#include <string>

#include "state.pb.h"

namespace server {

state::Player readFixture(const std::string& textFile);             // throws with the reason
void overlay(state::Player& player, const state::Player& changes);  // what `changes` says takes the place of the same in `player`

}  // namespace server
