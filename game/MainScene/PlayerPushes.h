// What the server tells the player unasked, wherever in the game he is: what he was given, and that he plays on another device
// too.
#pragma once

#include "game/Request/Pushes.h"

void handlePlayerPushes(Pushes& pushes);
