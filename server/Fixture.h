// Reads a prepared player: a `state.Player` as text. A file with `like` contains only what it adds to another file's player, or
// changes. A building on the same slot, an item, troop or trap of the same kind, and the list of research levels replace the
// other's.
#pragma once

#include <string>

#include "state.pb.h"

namespace server {

state::Player readFixture(const std::string& textFile);             // throws if it contains no valid player
void overlay(state::Player& player, const state::Player& changes);  // merges by the same rules

}  // namespace server
