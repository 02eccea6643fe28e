// Buys items, and uses those with an effect of their own. Applies all that follows from an answer, shows the toast and plays the
// sound. `done` only has to update the screen.
#pragma once

#include <cstdint>

#include "game/Core/Expiring.h"
#include "rules/AudioConfig.h"

namespace ItemRequest {

using Done = ExpiringCallback<>;

// These do nothing if the player has no such item.
void UseItemOnlyOne(int itemId, Done done = {}, const char* sound = rules::AudioConfig::buyAndUse);
void UseOneMoreItem(int itemId, int count, Done done = {}, const char* sound = rules::AudioConfig::buyAndUse);

// Both ask for the payment by `confirmPayment`. `ItemBuyAndUse` buys only if the player has no such item.
void ItemBuyAndUse(int itemId, Done done = {}, const char* sound = rules::AudioConfig::buyAndUse);
void ItemBuyNotUse(int itemId, Done done = {}, const char* sound = rules::AudioConfig::buySuccess);

// Offers the store if there is too little gold. A large sum needs a confirmation, if the player has set that.
void confirmPayment(int64_t price, ExpiringCallback<> pay);
void whenAffordable(int itemId, ExpiringCallback<> spend);  // runs `spend` at once for an owned item, else by `confirmPayment`

}  // namespace ItemRequest
