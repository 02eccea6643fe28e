/*
 * Once a second, the rules work out energy and refresh time from the stored pair and the clock,
 * and both are written back together. The queries only compare the stored energy with the maximum.
 */
#include "game/Data/VitalityHelper.h"

#include <algorithm>

#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/UserData.h"
#include "rules/Vitality.h"

namespace {

Loaded<Timers> recovery;

void refresh() {
    auto [energy, time] =
        rules::refreshVitality({UserData::getEnergy(), UserData::getLastFreshEnergyTime()}, System::getEpochTime());
    // Energy is changed by a difference: from 40 to 41 adds 1.
    UserData::increaseEnergy(energy - UserData::getEnergy());
    UserData::setLastFreshEnergyTime(time);
}

}  // namespace

namespace VitalityHelper {

void start() {
    // Prevents a second timer after another load.
    recovery->clear();
    recovery->every(1, refresh);
}

double getPercent() { return std::clamp(double(UserData::getEnergy()) / constant(rules::Constant::vitalityMax), 0., 1.); }
bool isPassFull() { return UserData::getEnergy() >= constant(rules::Constant::vitalityMax); }

}  // namespace VitalityHelper
