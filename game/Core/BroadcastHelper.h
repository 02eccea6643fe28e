// The marquee: announcements that run across the screen, one at a time.
#pragma once

#include <string>

#include "game/Core/Hook.h"

namespace BroadcastHelper {

void push(std::string text);
void rollFunc();            // shows the next text; call it when one has run through
void setRolling(bool yes);  // false: the player has closed the strip; queued texts continue after the next new one
void clear();               // removes all texts, when the player leaves the game

inline Hook<void(const std::string& text)> show;  // runs a text across the screen; an empty one hides the strip

}  // namespace BroadcastHelper
