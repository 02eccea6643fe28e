// Requests and queries about research, for the screens.
#pragma once

#include <cstdint>
#include <string>

#include "game/Core/Expiring.h"

namespace TechHelper {

void requestResearch(int techId, ExpiringCallback<> done = {});  // researches the next level
void requestCancel(int techId, ExpiringCallback<> done = {});

int getRunningTech();           // 0: none
std::string getResearchText();  // names the running research; there must be one

bool isOpen(int techId);        // whether its parents in the tree have the required level
bool isUnlockTech(int techId);  // whether it has been researched; if not, the player is told to do so
int64_t getTechPower();         // the power that all researched levels give

}  // namespace TechHelper
