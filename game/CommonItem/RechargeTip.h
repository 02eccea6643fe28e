// Tells the player that there is not enough gold, and leads to the store. Closes when `lacksGold` returns false.
#pragma once

#include <functional>

void openRechargeTip(std::function<bool()> lacksGold);
