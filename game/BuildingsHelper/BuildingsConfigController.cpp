/*
 * Feeds the level rules with what the player has at the moment, so that callers only name a kind
 * and a level or a condition.
 */
#include "game/BuildingsHelper/BuildingsConfigController.h"

#include "game/Data/BuildingDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"

bool BuildingsConfigController::enoughUpgrade(int kind, int currentLevel) {
    // Item counts and building levels are passed as functions, so the rules look up just the ids
    // that they need.
    return rules::enoughUpgrade(kind, currentLevel, UserData::getResOwnNum(), ItemData::getItemNumber,
                                BuildingDataHelper::getMaxBuildLv);
}

bool BuildingsConfigController::enoughBuildingLv(int kind, int level) {
    return rules::enoughBuildingLv(kind, level, BuildingDataHelper::getMaxBuildLv);
}

int64_t BuildingsConfigController::getHeld(const rules::BuildCondition& condition) {
    switch (condition.sort) {
        case rules::BuildCondition::resource:
            return UserData::getNumByResIndex(condition.id);
        case rules::BuildCondition::item:
            return ItemData::getItemNumber(condition.id);
        // Every sort other than resource and item is taken as a building, with the id as its kind.
        default:
            return BuildingDataHelper::getMaxBuildLv(condition.id);
    }
}
