/*
 * Adds up costs and abilities over lists of units. The sums look up the kind of each unit,
 * multiply a column by the number of units, and then apply a buff or a rounding to the total.
 * Kinds without a row are looked up with `find`, since `at` would report them. Buffs are shares,
 * so they enter as 1 + buff.
 */
#include "rules/Troops.h"

#include <algorithm>

#include "rules/Numbers.h"

namespace rules {

namespace {

// Multiplies as floating point, so that a large value times a large count cannot overflow an
// integer.
template <class Column>
double sum(const Table<UnitKind>& table, Units units, Column UnitKind::*column) {
    double total = 0;
    for (const Amount& unit : units)
        if (const UnitKind* kind = table.find(unit.id))
            total += static_cast<double>(kind->*column) * static_cast<double>(unit.num);
    return total;
}

constexpr int SPEED_WITHOUT_TROOPS = 133333;

}  // namespace

void UnitKind::read(Row& row) {
    row("troopType", troopType)("troopLv", troopLv)("typeDesc", typeDesc)("troopName", troopName)("strongTip", strongTip);
    row("weakTip", weakTip)("unlockTech", unlockTech)("troopIcon", troopIcon)("marchSquence", marchSquence)("attack", attack);
    row("defense", defense)("health", health)("speed", speed)("speedStar", speedStar)("load", load)("upkeep", upkeep);
    row("power", power)("troopExp", troopExp)("cost", cost)("trainingTime", trainingTime)("heal", heal)("healTime", healTime);
}

int64_t getPower(const Table<UnitKind>& table, Units units) { return MathFloor(sum(table, units, &UnitKind::power)); }
int64_t getFoodEaten(Units troops) { return MathFloor(sum(troopConfig, troops, &UnitKind::upkeep)); }
// Rounds up: a load of 10 with a buff of 0.25 gives 13.
int64_t getMaxLoaded(Units troops, double loadBuff) {
    return MathCeil(sum(troopConfig, troops, &UnitKind::load) * (1 + loadBuff));
}

int getMarchSpeed(Units troops) {
    // 0 means that no kind was found yet. Kinds with a count of 0 do not slow the march.
    int slowest = 0;
    for (const Amount& unit : troops)
        if (const UnitKind* kind = troopConfig.find(unit.id); kind && unit.num > 0)
            slowest = slowest ? std::min(slowest, kind->speed) : kind->speed;
    return slowest ? slowest : SPEED_WITHOUT_TROOPS;
}

Resources getHealCost(Units troops) {
    Resources total;
    for (const Amount& unit : troops)
        if (const UnitKind* kind = troopConfig.find(unit.id)) total += kind->heal * static_cast<double>(unit.num);
    return total;
}

// A `healSpeed` of 1 halves the time.
double getHealTime(Units troops, double healSpeed) { return sum(troopConfig, troops, &UnitKind::healTime) / (1 + healSpeed); }

double getTrainingTime(const UnitKind& unit, int64_t num, double trainingSpeed) {
    return unit.trainingTime * static_cast<double>(num) / (1 + trainingSpeed);
}

int64_t getMaxNum(const UnitKind& unit, const Resources& stock, double troopLimit) {
    return std::min(unit.cost.timesPaidBy(stock), MathFloor(troopLimit));
}

}  // namespace rules
