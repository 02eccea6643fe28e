// A player's commander and equipment.
#pragma once

#include "rules/Commander.h"
#include "server/World.h"

namespace server {

inline msg::HeroInfo& commanderOf(Player& player) { return *player.mutable_game()->mutable_hero_syns(); }
// Whether the commander is neither captured nor dead.
inline bool isFree(const Player& player) { return rules::canLearn(player.game().hero_syns().hero_state()); }

msg::EquipmentBean* findPiece(Player& player, int64_t instanceId);  // nullptr if the player has no such piece
bool isWorn(const Player& player, int64_t instanceId);

}  // namespace server
