// The arrow of the mission guide. It stands below what it means, takes no touch, and goes with the next one.
#pragma once

#include <string>

namespace MissionArrow {

// In place of the arrow that is shown. The city glides to a place of its own first. False when the address finds nothing.
bool pointAt(const std::string& address);
void remove();
bool isShown();

}  // namespace MissionArrow
