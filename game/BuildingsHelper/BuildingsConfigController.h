// What rules/Buildings.h says about the player as he stands now.
#pragma once

#include "rules/Buildings.h"

namespace BuildingsConfigController {

bool enoughUpgrade(int kind, int currentLevel);  // resources, items and buildings for the next level
bool enoughBuildingLv(int kind, int level);

int64_t getHeld(const rules::BuildCondition& condition);  // what he has of it

}  // namespace BuildingsConfigController
