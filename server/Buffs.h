// A player's buffs as the server counts them: by the formula that his client uses too. Nobody is told that a buff has ended.
//
//     double speed = buffsOf(player).one(rules::BuffDescIdConfig::buildingSpeed);
#pragma once

#include "rules/BuffPool.h"
#include "server/World.h"

namespace server {

// The buffs of any player as they are now. They are counted anew at every call: keep them for as long as the player does not
// change.
rules::BuffPool buffsOf(const Player& player);

// Begins the buff of an item now and ends those that cannot run beside it; false for an item that gives none.
bool grantBuff(Player& player, int itemId);

bool hasShield(const Player& player);  // a truce or the newbie protection
void removeShield(Player& player);

void gainExpWithBuff(Player& player, int64_t exp);  // the commander

}  // namespace server
