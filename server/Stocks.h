// Changes what a player owns. The functions that return a bool change nothing, and return false, if the player has too little.
#pragma once

#include <cstdint>

#include "rules/Resources.h"
#include "state.pb.h"

namespace server {

bool changeResources(state::Player& player, const rules::Resources& change);  // costs are negative
bool payGold(state::Player& player, int64_t gold);
bool addItem(state::Player& player, int itemId, int64_t num);
bool addMaterial(state::Player& player, int materialId, int64_t num);
bool addGem(state::Player& player, int gemId, int64_t num);
void addTroops(state::Player& player, int troopType, int64_t num);
void addTraps(state::Player& player, int trapType, int64_t num);
void gainExp(state::Player& player, int64_t exp);  // for the commander; nothing while captured or dead

// These return 0 if the player has none.
int maxLevel(const state::Player& player, int building);     // the highest of the player's buildings of this kind
int usableLevel(const state::Player& player, int building);  // the same, but 0 while one of them is being demolished
int techLevel(const state::Player& player, int techId);

}  // namespace server
