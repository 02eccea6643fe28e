// The arrow of the mission guide. It points at a node from below, and lets all touches through. After a moment, any touch removes
// it.
#pragma once

#include <string>

namespace MissionArrow {

// Points at the node with this address, in place of any other arrow. In the city, the ground scrolls to the node first. Returns
// false if the node is missing or hidden.
bool pointAt(const std::string& address);
void remove();
bool isShown();

}  // namespace MissionArrow
