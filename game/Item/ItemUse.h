// What a tap on an item's button sets off, in the bag and in the prompts alike: the refusals of its kind, the question of how
// many, or the screen on which it is spent. `done` runs whenever the player's items have changed by it.
#pragma once

#include "game/Item/ItemRequest.h"

namespace ItemUse {

void fromBag(int itemId, ItemRequest::Done done);
void fromPrompt(int itemId, ItemRequest::Done done = {});  // buys the item when the player has none

}  // namespace ItemUse
