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
    BuffValue techEffectPara;  // in all, not over the level below
    TextKey upgradeFunction;   // where the level has more to say than the tip
    void read(Row& row);
};

struct TechTree {
    TextKey title;
    std::string treeIcon;
    int unlockLevel = 0;  // of the technology centre
    void read(Row& row) { row("title", title)("treeIcon", treeIcon)("unlockLevel", unlockLevel); }
};
inline const Table<TechTree> techTree{"Configure/config_gp/tech", "techTree"};

struct TechKind {
    TextKey techName, techTip;
    int techTab = 0;              // its tree
    int row = 0, column = 0;      // its place there, on a grid five columns wide
    std::vector<int> fatherTech;  // it opens when each of these ...
    int unlockPara = 0;           // ... has this level
    int techEffectType = 0;       // a buff id
    bool ifPercentage = false;
    std::vector<TechLevel> levels;  // level 1 first
    void read(Row& row);
};
inline const Table<TechKind> tech{"Configure/config_gp/tech", "tech"};
inline constexpr const char* TECH_ICON = "academyIcon_%d.png";

// The researches that a level waits for, each once: those of its row, and the parents in the tree.
std::vector<TechLevel::Tech> getTechConditions(int techId, int level);

const TechLevel* getTechLevel(int techId, int level);  // nullptr when there is none
int64_t getTechPower(int techId, int level);           // of all levels up to this one
double getResearchTime(const TechLevel& level, double researchSpeed);

}  // namespace rules
