// A player's buffs, computed by the same rules as on the client. The client ends a buff by itself.
//
//     double speed = buffsOf(player).one(rules::BuffDescIdConfig::buildingSpeed);
#pragma once

#include "rules/BuffPool.h"
#include "server/World.h"

namespace server {

// Expensive: keep the result while the player does not change.
rules::BuffPool buffsOf(const Player& player);

// Starts the buff of an item, and ends those that it excludes. Returns false if the item has no buff.
bool grantBuff(Player& player, int itemId);

bool hasShield(const Player& player);  // a truce, or the protection of new players
void removeShield(Player& player);

void gainExpWithBuff(Player& player, int64_t exp);  // for the commander, increased by buffs

}  // namespace server
