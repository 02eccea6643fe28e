// What the city earns, holds and keeps safe. Amounts are for an hour.
#pragma once

#include <cstdint>
#include <functional>

#include "rules/Economy.h"

namespace BuildingResDataHelper {

int getProducer(int resource);    // the kind of building
int64_t getBaseInCome(int kind);  // before buffs
int64_t getInCome(int kind);
double getCapacity(int kind);
double getProtect(bool cash);  // from plunder

// What food, wood, oil, steel and cash do; the troops eat of the food alone.
struct UpdateData {
    double upkeep = 0, inCome = 0, capacity = 0;
};
UpdateData getUpdateDataByResIndex(int resource);
rules::Production getProduction();

void produce();                                         // up to now, by what the city has now: before troops leave its books
double produceUntil(double moment);                     // gives back when that was, if it lies behind what has been earned
void correctResDataForLogin();                          // from when the server wrote the record until now, and from now on
using Notify = std::function<void(int kind, bool on)>;  // whether the buildings of a kind still have room to fill
void onUpdateResData(double seconds = 1, const Notify& notify = {});

}  // namespace BuildingResDataHelper
