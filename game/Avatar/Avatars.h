// The pages on which the player changes their own portrait or that of the commander, with an item from the bag.
#pragma once

namespace AvatarOfPlayer {
void open();
}
namespace AvatarOfCommander {
void open();
}
