// Lets the player choose another portrait for himself or for his commander, for an item or its price.
#pragma once

namespace AvatarOfPlayer {
void open();
}
namespace AvatarOfCommander {
void open();
}
