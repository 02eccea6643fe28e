// The requests of the forge. Each applies the answer to the client's data and then calls `done`, even if the page has closed.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "game/Forge/ForgeGoods.h"

struct ItemCost;

namespace ForgeRequest {

using Done = std::function<void()>;

int64_t instantPrice(const std::vector<int>& materials);  // gold; 0 if there is no such recipe
void craft(const std::vector<int>& materials, bool instant, Done done);
void cancelCraft();

// Makes `batch` materials or medals of the next quality, each from four.
void combine(COMBINE_TYPE kind, int id, int64_t batch, Done done);

void embedGem(int64_t instanceId, int socket, int gemId, Done done);
void removeGem(int64_t instanceId, int socket, const ItemCost& item, Done done);  // without an item, the medal is destroyed
void decompose(int64_t instanceId, std::function<void(rules::Amount material)> done);

}  // namespace ForgeRequest
