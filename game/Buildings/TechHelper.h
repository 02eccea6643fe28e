// Research as the screens ask for it.
#pragma once

#include <cstdint>
#include <functional>

namespace TechHelper {

int requestResearch(int techId, std::function<void()> done = {});  // its next level
int requestCancel(int techId, std::function<void()> done = {});

bool isUnlockTech(int techId);  // tells the player what to research when he has not
int64_t getTechPower();         // of all levels that he has

}  // namespace TechHelper
