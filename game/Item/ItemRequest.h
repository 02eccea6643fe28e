// The one way to buy items and to use them. It books all that follows from an answer, the item's effect included, shows the
// toast and plays the sound; `done` is left to refresh what shows it, and also runs when its screen has closed.
#pragma once

#include <cstdint>
#include <functional>

#include "game/Core/CommonDialog.h"
#include "rules/AudioConfig.h"

namespace ItemRequest {

using Done = std::function<void()>;

// Nothing is sent for an item that the player lacks.
void UseItemOnlyOne(int itemId, Done done = {}, const char* sound = rules::AudioConfig::buyAndUse);
void UseOneMoreItem(int itemId, int count, Done done = {}, const char* sound = rules::AudioConfig::buyAndUse);

// Both go through `confirmPayment`. An item that the player owns is used before one is bought.
void ItemBuyAndUse(int itemId, Done done = {}, const char* sound = rules::AudioConfig::buyAndUse);
void ItemBuyNotUse(int itemId, Done done = {}, const char* sound = rules::AudioConfig::buySuccess);

// With too little gold it leads to the store; a large sum is asked about, if the player has set that.
void confirmPayment(int64_t price, DialogCallback pay);
void whenAffordable(int itemId, DialogCallback spend);  // at once when he owns the item, else as `confirmPayment` of its price

}  // namespace ItemRequest
