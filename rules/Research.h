// What can be researched in the technology centre, level by level.
#pragma once

#include "rules/Buildings.h"

namespace rules {

// What it takes to reach a level, and what reaching it brings.
struct TechLevel {
    struct Tech {
        int id = 0, num = 0;  // its level
        void read(Row& row) { row("id", id)("num", num); }
    };
    Resources cost;
    int time = 0;         // seconds, before buffs
    int centerLevel = 0;  // of the technology centre
    std::vector<Tech> techRequire;
    int64_t commanderExp = 0, power = 0;
    void read(Row& row);
};

struct TechKind {
    Text techName;
    std::vector<TechLevel> levels;  // level 1 first
    void read(Row& row) { row("techName", techName)("levels", levels); }
};
inline const Table<TechKind> tech{"Configure/config_gp/tech", "tech"};

const TechLevel* getTechLevel(int techId, int level);  // nullptr when there is none
int64_t getTechPower(int techId, int level);           // of all levels up to this one
double getResearchTime(const TechLevel& level, double researchSpeed);

}  // namespace rules
