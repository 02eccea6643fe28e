// Loads the game data and shows the city, at the start and after reconnections.
#pragma once

#include "game/Core/Hook.h"

void loadGameData();    // after the login: replaces the loading screen by the city
void reloadGameData();  // loads everything again, behind a progress bar, such as from another server
void syncGameData();    // after a reconnection: updates the data in place, behind a spinner
void leaveGame();       // disconnects, closes all screens and drops the game data
bool isInCity();        // true in the city, unless it is being loaded

// After the login, opens the login reward if one can be claimed; else the current offer, unless something is open already.
inline Hook<void()> openLoginReward, openEventPack;
