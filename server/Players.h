// A player's id, name and kingdom, which most subjects need.
#pragma once

#include "server/World.h"

namespace server {

inline int64_t idOf(const Player& player) { return player.game().user_info().id(); }
inline const std::string& nameOf(const Player& player) { return player.game().user_info().name(); }
inline int kingdomOf(const Player& player) { return player.game().user_info().position().d(); }

// Writes the player's present name and tag to a line of a list. If there is no such player, the line stays as it is.
template <class Line>
void writeName(const World& world, int64_t id, Line& line) {
    const Player* player = world.findPlayer(id);
    if (!player) return;
    line.set_name(nameOf(*player));
    line.set_alliance_abbr(player->game().user_info().user_alliance_info().abbr());
}

}  // namespace server
