// The troops and traps: costs and abilities of each kind, and sums over many units.
#pragma once

#include <span>

#include "rules/Buildings.h"

namespace rules {

// A kind of troop or trap. Traps do not march, carry, eat or get repaired.
struct UnitKind {
    int troopType = 0;  // the class: 1 to 4 troops, 5 to 7 traps; in TroopBufType, it is 2 higher
    int troopLv = 0;
    TextKey typeDesc, troopName, strongTip, weakTip;
    int unlockTech = 0;  // the research that unlocks it
    std::string troopIcon;
    int marchSquence = 0;  // its position in the list of a march
    int attack = 0, defense = 0, health = 0;
    int speed = 0;  // millionths of a tile per second
    int speedStar = 0;
    int load = 0;
    int upkeep = 0;  // food per hour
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

// Numbers of units by kind; unknown kinds are ignored.
using Units = std::span<const Amount>;

int64_t getPower(const Table<UnitKind>& table, Units units);
int64_t getFoodEaten(Units troops);
int64_t getMaxLoaded(Units troops, double loadBuff);

// Returns the speed of the slowest kind; without troops, a default.
int getMarchSpeed(Units troops);

// The cost and the time of repairing damaged troops. Those of level 1 take no time.
Resources getHealCost(Units troops);
double getHealTime(Units troops, double healSpeed);

// The time to train a batch, and the most units in a batch: as many as `stock` can pay, but no more than `troopLimit`.
double getTrainingTime(const UnitKind& unit, int64_t num, double trainingSpeed);
int64_t getMaxNum(const UnitKind& unit, const Resources& stock, double troopLimit);

}  // namespace rules
