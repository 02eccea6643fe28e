// Handles pushes that concern the player in every part of the game: rewards, gifts, and a login on another device.
#pragma once

#include "game/Request/Pushes.h"

void handlePlayerPushes(Pushes& pushes);
