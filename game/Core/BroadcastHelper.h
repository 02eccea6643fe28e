// The marquee: announcements of the server and the system that run across the screen, one at a time and in their order.
#pragma once

#include <string>

#include "game/Core/Hook.h"

namespace BroadcastHelper {

void push(std::string text);
void rollFunc();            // the text has run through: the next one
void setRolling(bool yes);  // false: the player has closed the strip; what waits follows after the next announcement
void clear();               // the player they were for has left

inline Hook<void(const std::string& text)> show;  // runs a text across the screen; an empty one clears it

}  // namespace BroadcastHelper
