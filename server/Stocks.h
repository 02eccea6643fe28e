// Changes to what a player owns. A change that would take more than there is gives `false`, and changes
// nothing.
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
void gainExp(state::Player& player, int64_t exp);  // the commander

// All are 0 for what the player lacks.
int maxLevel(const state::Player& player, int building);     // of the player's buildings of this kind
int usableLevel(const state::Player& player, int building);  // likewise, but 0 while one of them is being demolished
int techLevel(const state::Player& player, int techId);

}  // namespace server
