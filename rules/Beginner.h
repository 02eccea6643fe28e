// What a new player starts with.
#pragma once

#include "rules/Resources.h"

namespace rules {

inline const Table<Amount> beginnerItems{"Configure/config_gp/beginner", "beginnerItems"};

// A building that the player starts with, keyed by its kind.
struct BeginnerBuilding {
    int buildingLevel = 0, buildingPosition = 0;
    void read(Row& row) { row("buildingLevel", buildingLevel)("buildingPosition", buildingPosition); }
};
inline const Table<BeginnerBuilding> beginnerBuildings{"Configure/config_gp/beginner", "beginnerBuildings"};

struct BeginnerConstant {
    std::string constantType;
    int value = 0;
    void read(Row& row) { row("constantType", constantType)("value", value); }
};
inline const Table<BeginnerConstant> beginnerConstant{"Configure/config_gp/beginner", "beginnerConstant"};

// Growth quests that are finished from the start, so that the player can claim their rewards.
struct BeginnerQuest {
    int questFinished = 0;
    void read(Row& row) { row("questFinished", questFinished); }
};
inline const Table<BeginnerQuest> beginnerQuest{"Configure/config_gp/beginner", "beginnerQuest"};

struct BeginnerTroop {
    int troopNum = 0;
    void read(Row& row) { row("troopNum", troopNum); }
};
inline const Table<BeginnerTroop> beginnerTroop{"Configure/config_gp/beginner", "beginnerTroop"};

}  // namespace rules
