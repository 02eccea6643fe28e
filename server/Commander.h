// What the answers about a player's commander, his equipment and his captivity share.
#pragma once

#include "rules/Commander.h"
#include "server/World.h"

namespace server {

inline msg::HeroInfo& commanderOf(Player& player) { return *player.mutable_game()->mutable_hero_syns(); }
// Neither held by anybody nor dead.
inline bool isFree(const Player& player) { return rules::canLearn(player.game().hero_syns().hero_state()); }

msg::EquipmentBean* findPiece(Player& player, int64_t instanceId);  // nullptr when it is not his
bool isWorn(const Player& player, int64_t instanceId);

}  // namespace server
