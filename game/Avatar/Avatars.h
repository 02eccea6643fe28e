// The pages on which the player changes their own portrait or that of the commander, for an item or its price.
#pragma once

namespace AvatarOfPlayer {
void open();
}
namespace AvatarOfCommander {
void open();
}
