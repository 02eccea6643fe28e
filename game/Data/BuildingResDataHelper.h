// The city's resources: hourly production, storage capacity, and how much is safe from plunder.
#pragma once

#include <cstdint>
#include <functional>

#include "rules/Economy.h"

namespace BuildingResDataHelper {

int getProducer(int resource);    // the kind of building that produces it
int64_t getBaseInCome(int kind);  // without buffs
int64_t getInCome(int kind);
double getCapacity(int kind);
double getProtect(bool cash);  // how much of the cash, or of any other resource, cannot be plundered

// The values of one resource of the city: food, wood, oil, steel or cash. Only food has an upkeep: the troops eat it.
struct UpdateData {
    double upkeep = 0, inCome = 0, capacity = 0;
};
UpdateData getUpdateDataByResIndex(int resource);
rules::Production getProduction();

// Adds the production up to now. Call it before troops are removed, since they have eaten until now.
void produce();
// Adds the production up to `moment`. Returns `moment` or, if more was added before, the time up to which it was.
double produceUntil(double moment);
// Adds the production since the server wrote the player's record, and from now on updates the stocks every second.
void correctResDataForLogin();
using Notify = std::function<void(int kind, bool on)>;  // `on`: the stock still changes
void onUpdateResData(double seconds = 1, const Notify& notify = {});

}  // namespace BuildingResDataHelper
