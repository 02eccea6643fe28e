// Tells the player that his gold does not suffice, as long as that is so, and leads him to the store.
#pragma once

#include <functional>

void openRechargeTip(std::function<bool()> lacksGold);
