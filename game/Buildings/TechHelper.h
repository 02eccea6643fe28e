// Research as the screens ask for it.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace TechHelper {

void requestResearch(int techId, std::function<void()> done = {});  // its next level
void requestCancel(int techId, std::function<void()> done = {});

int getRunningTech();           // 0 when none runs
std::string getResearchText();  // names the one that runs

bool isOpen(int techId);        // its parents in the tree have the level that it waits for
bool isUnlockTech(int techId);  // tells the player what to research when he has not
int64_t getTechPower();         // of all levels that he has

}  // namespace TechHelper
