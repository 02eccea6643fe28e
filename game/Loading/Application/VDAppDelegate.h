// Handles the phone's events. After a short time in the background, the game goes on; after a long one, it connects again and
// loads everything.
#pragma once

#include <functional>
#include <string>

#include "game/Core/Hook.h"

namespace VDAppDelegate {

void start();
bool getIsForeground();

// Registers a function that runs once, when the player returns to the app. It replaces an earlier one of the same name.
void registerFunc(const std::string& name, std::function<void()> function);
void unregisterFunc(const std::string& name);

void closeAndroidKeyboard();

inline Hook<void()> reloadMap;  // called after a short absence, to update the world map

}  // namespace VDAppDelegate
