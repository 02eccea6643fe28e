// The arrow of the mission guide. It points at a node from below, lets all touches through, and disappears at the next one.
#pragma once

#include <string>

namespace MissionArrow {

// Points at the node with this address, and removes any other arrow. If the node is in the city, the ground scrolls to it first.
// Returns false if no such node is on the screen.
bool pointAt(const std::string& address);
void remove();
bool isShown();

}  // namespace MissionArrow
