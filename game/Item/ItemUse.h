// Handles a tap on an item's button, in the bag and in the prompts: refuses it, asks how many to use, or opens the screen on
// which the item is used. `done` is called whenever the player's items have changed by this.
#pragma once

#include "game/Item/ItemRequest.h"

namespace ItemUse {

void fromBag(int itemId, ItemRequest::Done done);
void fromPrompt(int itemId, ItemRequest::Done done = {});  // buys the item if the player has none

}  // namespace ItemUse
