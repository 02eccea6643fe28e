// What the player's buffs add to capacities. Buffs are not built yet: nothing.
#pragma once

#include "rules/Economy.h"

namespace BuffDataHelper {

inline double getResLimit(int /*producer*/) { return 0; }
inline double getHospitalCapacityBuff() { return 0; }
inline double getTrainingLimitBuff(int /*building*/) { return 0; }
inline double getMarchSizeLimit() { return 0; }
inline rules::Protection getProtectResLimitBuff() { return {}; }

}  // namespace BuffDataHelper
