// A player's id, name and kingdom, which most subjects need.
#pragma once

#include "server/World.h"

namespace server {

inline int64_t idOf(const Player& player) { return player.game().user_info().id(); }
inline const std::string& nameOf(const Player& player) { return player.game().user_info().name(); }
inline int kingdomOf(const Player& player) { return player.game().user_info().position().d(); }

}  // namespace server
