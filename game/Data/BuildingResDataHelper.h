// What the city produces (per hour), stores, and protects from plunder.
#pragma once

#include <cstdint>
#include <functional>

#include "rules/Economy.h"

namespace BuildingResDataHelper {

int getProducer(int resource);    // the kind of building that produces it
int64_t getBaseInCome(int kind);  // without buffs
int64_t getInCome(int kind);
double getCapacity(int kind);
double getProtect(bool cash);  // amount that cannot be plundered: of cash, or of each other resource

// The values of one resource, from food to cash. Only food has an upkeep: the troops eat it.
struct UpdateData {
    double upkeep = 0, inCome = 0, capacity = 0;
};
UpdateData getUpdateDataByResIndex(int resource);
rules::Production getProduction();

// Ends due jobs and adds the production up to now. Call it before troops are removed, so that their upkeep until now counts.
void produce();
// Adds the production up to `moment`. Returns `moment` or, if later, the time of the last update.
double produceUntil(double moment);
// Adds the production since the sync, and updates the stocks every second from now on.
void correctResDataForLogin();
using Notify = std::function<void(int kind, bool on)>;  // `on`: whether the stock still changes
void onUpdateResData(double seconds = 1, const Notify& notify = {});

}  // namespace BuildingResDataHelper
