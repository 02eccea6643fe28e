// Loads the game data, and builds up the city from it.
#pragma once

#include "game/Core/Hook.h"

void loadGameData();    // after the login: replaces the loading screen by the city
void reloadGameData();  // loads everything again, behind a progress bar, such as from another server
void syncGameData();    // updates the data in place, behind a spinner, such as after a reconnection
void leaveGame();       // disconnects, closes pages and dialogs, drops the game data
bool isInCity();        // true in the city, unless it is being loaded

// After the login, `loadGameData` calls the first if a reward can be claimed; otherwise the second, unless something is open.
inline Hook<void()> openLoginReward, openEventPack;
