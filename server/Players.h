// A player's id, name and kingdom, which most subjects need.
#pragma once

#include "server/World.h"

namespace server {

inline int64_t idOf(const Player& player) { return player.game().user_info().id(); }
inline const std::string& nameOf(const Player& player) { return player.game().user_info().name(); }
inline int kingdomOf(const Player& player) { return player.game().user_info().position().d(); }

// On a board, everybody has the name and the tag that he has now, whatever it says already.
template <class Line>
void writeName(const World& world, int64_t id, Line& line) {
    const Player* player = world.findPlayer(id);
    if (!player) return;
    line.set_name(nameOf(*player));
    line.set_alliance_abbr(player->game().user_info().user_alliance_info().abbr());
}

}  // namespace server
