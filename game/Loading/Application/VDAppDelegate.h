// Follows the game to the background and back. After a short absence all goes on; after a long one the player is brought to his
// server anew.
#pragma once

#include <functional>
#include <string>

#include "game/Core/Hook.h"

namespace VDAppDelegate {

void start();
bool getIsForeground();

// What a screen wants to do when the player is back: once, however often it says so under the same name.
void registerFunc(const std::string& name, std::function<void()> function);
void unregisterFunc(const std::string& name);

void closeAndroidKeyboard();

inline Hook<void()> reloadMap;  // the world map shows what has happened meanwhile

}  // namespace VDAppDelegate
