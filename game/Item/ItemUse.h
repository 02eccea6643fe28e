// Handles a tap on an item's button, in the bag and in the prompts: uses the item, says why that is impossible, asks how many to
// use, or opens the screen on which the item is used. `done` is called after a use, but not for a new portrait.
#pragma once

#include "game/Item/ItemRequest.h"

namespace ItemUse {

void fromBag(int itemId, ItemRequest::Done done);
void fromPrompt(int itemId, ItemRequest::Done done = {});  // buys the item if the player has none

}  // namespace ItemUse
