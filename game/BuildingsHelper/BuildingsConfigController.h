// Functions of rules/Buildings.h, applied to the player's current data.
#pragma once

#include "rules/Buildings.h"

namespace BuildingsConfigController {

bool enoughUpgrade(int kind, int currentLevel);  // whether the resources, items and buildings for the next level are there
bool enoughBuildingLv(int kind, int level);

int64_t getHeld(const rules::BuildCondition& condition);  // the player's amount; for a building, its highest level

}  // namespace BuildingsConfigController
