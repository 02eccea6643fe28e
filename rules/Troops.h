// The troops and the traps: what each kind costs and is worth, and the sums over many of them.
#pragma once

#include <span>

#include "rules/Buildings.h"

namespace rules {

// Troops and traps share their columns. Traps cannot march, carry, eat or be repaired.
struct UnitKind {
    int troopType = 0;  // the class: 1 to 4 troops, 5 to 7 traps; buffs know it as troopType + 2
    int troopLv = 0;
    TextKey typeDesc, troopName, strongTip, weakTip;
    int unlockTech = 0;  // the research that unlocks it
    std::string troopIcon;
    int marchSquence = 0;  // its place in the list of a march
    int attack = 0, defense = 0, health = 0;
    int speed = 0;  // millionths of a tile a second
    int speedStar = 0;
    int load = 0;
    int upkeep = 0;  // food an hour
    int power = 0;
    double troopExp = 0;
    Resources cost;
    int trainingTime = 0;
    Resources heal;
    double healTime = 0;
    void read(Row& row);
};
inline const Table<UnitKind> troopConfig{"Configure/config_gp/Troop", "troopConfig"};
inline const Table<UnitKind> trapConfig{"Configure/config_gp/Trap", "trapConfig"};

// So many of each kind; unknown kinds count for nothing.
using Units = std::span<const Amount>;

int64_t getPower(const Table<UnitKind>& table, Units units);
int64_t getFoodEaten(Units troops);
int64_t getMaxLoaded(Units troops, double loadBuff);

// The speed of the slowest kind.
int getMarchSpeed(Units troops);

// Repairing damaged troops, before the repair speed buff. The lightest kinds are ready at once.
Resources getHealCost(Units troops);
double getHealTime(Units troops);

// A batch in training: its time, and the most units it may have, for what they cost and for the room in the buildings.
double getTrainingTime(const UnitKind& unit, int64_t num, double trainingSpeed);
int64_t getMaxNum(const UnitKind& unit, const Resources& stock, double troopLimit);

}  // namespace rules
