// The requests of the forge. Each applies the answer to the client's data, even if the page has closed, and then calls `done`.
#pragma once

#include <cstdint>
#include <vector>

#include "game/Core/Expiring.h"
#include "game/Forge/ForgeGoods.h"

struct ItemCost;

namespace ForgeRequest {

using Done = ExpiringCallback<>;

int64_t instantPrice(const std::vector<int>& materials);  // gold; 0 if there is no such recipe
void craft(const std::vector<int>& materials, bool instant, Done done);
void cancelCraft();

// Makes `batch` materials or medals of the next quality, each from four.
void combine(COMBINE_TYPE kind, int id, int64_t batch, Done done);

void embedGem(int64_t instanceId, int socket, int gemId, Done done);
void removeGem(int64_t instanceId, int socket, const ItemCost& item, Done done);  // without an item, the medal is destroyed
void decompose(int64_t instanceId, ExpiringCallback<rules::Amount> done);         // `done` gets the material

}  // namespace ForgeRequest
