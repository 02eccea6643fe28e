// How much the player's buffs add to a value, by name, and the figures that the lists of buffs show.
#pragma once

#include <string>

#include "game/Buffer/BufferController.h"

namespace BuffDataHelper {

using Id = rules::BuffDescIdConfig;
using BufferController::getEffectValueByOne, BufferController::pool;

// --- flat amounts, added to what the buildings give
double getResLimit(int producer);
double getTrainingLimitBuff(int building);  // of the war factory or the wall
inline double getHospitalCapacityBuff() { return getEffectValueByOne(Id::healSpace); }
inline double getTradeLimit() { return getEffectValueByOne(Id::tradeLimit); }
inline double getMarchSizeLimit() { return getEffectValueByOne(Id::marchSizeLimit); }
inline double getRallyOnCityLimit() { return getEffectValueByOne(Id::rallyOnCityLimit); }
inline double getReinforceOnCityLimit() { return getEffectValueByOne(Id::reinforceOnCityLimit); }
inline rules::Protection getProtectResLimitBuff() { return pool().protection(); }

// --- shares
double getTroopSpeedBuff(bool withCommander);
double getTroopLoadBuff(bool withCommander);
double getResHelpSpeedBuff();  // of a marketplace at its highest level

// --- for a line of a list
double getBufferValueNoPercent(int buffId, const rules::BuffValue& form);             // a capacity: buildings and buffs together
std::string getBuffText(const rules::InforLine& line);                                // a share as "15%", a capacity as "12,000"
std::string getShareText(const rules::BuffSums& sums, const rules::InforLine& line);  // "0" for nothing

}  // namespace BuffDataHelper
