// The researches of the technology centre, level by level.
#pragma once

#include "rules/Buildings.h"

namespace rules {

struct TechLevel {
    struct Tech {
        int id = 0, num = 0;  // its level
        void read(Row& row) { row("id", id)("num", num); }
    };
    Resources cost;
    int time = 0;         // seconds, before buffs
    int centerLevel = 0;  // the required level of the technology centre
    std::vector<Tech> techRequire;
    int64_t commanderExp = 0, power = 0;
    BuffValue techEffectPara;  // the total effect, lower levels included
    TextKey upgradeFunction;   // for scouting, the effect in words; otherwise, level 1 may have a longer tip
    void read(Row& row);
};

struct TechTree {
    TextKey title;
    std::string treeIcon;
    int unlockLevel = 0;  // the level of the technology centre that unlocks the tree
    void read(Row& row) { row("title", title)("treeIcon", treeIcon)("unlockLevel", unlockLevel); }
};
inline const Table<TechTree> techTree{"Configure/config_gp/tech", "techTree"};

struct TechKind {
    TextKey techName, techTip;
    int techTab = 0;              // its tree, a key of `techTree`
    int row = 0, column = 0;      // its place in the tree, on a grid five columns wide
    std::vector<int> fatherTech;  // the researches that unlock this one
    int unlockPara = 0;           // the level that each of them needs
    int techEffectType = 0;       // a buff id
    bool ifPercentage = false;
    std::vector<TechLevel> levels;  // from level 1 on
    void read(Row& row);
};
inline const Table<TechKind> tech{"Configure/config_gp/tech", "tech"};
inline constexpr const char* TECH_ICON = "academyIcon_%d.png";

// Returns the researches that a level requires, each only once: those of its row and, for level 1, the parents in the tree.
std::vector<TechLevel::Tech> getTechConditions(int techId, int level);

const TechLevel* getTechLevel(int techId, int level);  // nullptr if there is none
int64_t getTechPower(int techId, int level);           // the sum of all levels up to this one
double getResearchTime(const TechLevel& level, double researchSpeed);

}  // namespace rules
