// Single buffs of the player, such as the march size, and the values in lists of buffs.
#pragma once

#include <string>

#include "game/Buffer/BufferController.h"

namespace BuffDataHelper {

using Id = rules::BuffDescIdConfig;
using BufferController::getEffectValueByOne, BufferController::pool;

// --- amounts, which are added to those of the buildings
double getResLimit(int producer);
double getTrainingLimitBuff(int building);  // `building`: the war factory or the wall
inline double getHospitalCapacityBuff() { return getEffectValueByOne(Id::healSpace); }
inline double getTradeLimit() { return getEffectValueByOne(Id::tradeLimit); }
inline double getMarchSizeLimit() { return getEffectValueByOne(Id::marchSizeLimit); }
inline double getRallyOnCityLimit() { return getEffectValueByOne(Id::rallyOnCityLimit); }
inline double getReinforceOnCityLimit() { return getEffectValueByOne(Id::reinforceOnCityLimit); }
inline rules::Protection getProtectResLimitBuff() { return pool().protection(); }

// --- fractions: 0.15 means 15% more
double getTroopSpeedBuff(bool withCommander);
double getTroopLoadBuff(bool withCommander);
double getResHelpSpeedBuff();  // from the player's highest marketplace

// --- for a line in a list of buffs
double getBufferValueNoPercent(int buffId, const rules::BuffValue& form);  // for most limits, the total with buildings
std::string getBuffText(const rules::InforLine& line);                     // such as "15%" or, for a capacity, "12,000"
std::string getShareText(const rules::BuffSums& sums, const rules::InforLine& line);  // such as "15%"; "0" without a buff

}  // namespace BuffDataHelper
