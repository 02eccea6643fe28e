// What the player can ask of the forge, and what each answer books. `done` runs once the player's data is up to date, whether or
// not the page that asked is still open.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "game/Forge/ForgeGoods.h"

struct ItemCost;

namespace ForgeRequest {

using Done = std::function<void()>;

int64_t instantPrice(const std::vector<int>& materials);  // gold; 0 when they make nothing
void craft(const std::vector<int>& materials, bool instant, Done done);
void cancelCraft();

// Makes `batch` of the next better kind, each of four.
void combine(COMBINE_TYPE kind, int id, int64_t batch, Done done);

void embedGem(int64_t instanceId, int socket, int gemId, Done done);
void removeGem(int64_t instanceId, int socket, const ItemCost& item, Done done);  // without an item, the medal is destroyed
void decompose(int64_t instanceId, std::function<void(rules::Amount material)> done);

}  // namespace ForgeRequest
