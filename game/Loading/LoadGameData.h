// Brings the player into his city, and back into it after the line was broken or has led to another server.
#pragma once

#include "game/Core/Hook.h"

void loadGameData();    // for the first time: the city takes the place of the loading screen
void reloadGameData();  // from another server: everything anew, behind a progress bar
void syncGameData();    // the line is back: in place, behind a spinner
void leaveGame();       // the player goes back to the login
bool isInCity();        // which stands, and takes taps

// What greets the player in his city: the reward for coming back as long as one waits, else the offer of the day.
inline Hook<void()> openLoginReward, openEventPack;
