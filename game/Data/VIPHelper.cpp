#include "game/Data/VIPHelper.h"

#include "game/Buffer/BufferFactory.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Data/UserVip.h"
#include "rules/Vip.h"

namespace {

struct Watch {
    bool wasActive = false;
    Timers timers;
};
Loaded<Watch> watch;

void check() {
    bool active = UserData::isVipActive();
    if (watch->wasActive && !active) BufferFactory::removeVIPBuf();
    watch->wasActive = active;
}

}  // namespace

namespace VIPHelper {

void start() {
    watch->wasActive = UserData::isVipActive();
    watch->timers.clear();
    watch->timers.every(1, check);
}

int maxVipLevel() { return UserData::getVipMaxLevelByConfig(); }

int64_t getVipFreeSpeedUpTime() {
    return rules::getFreeSpeedUpTime(UserData::isVipActive() ? UserData::getVipInfo(UserData::getVipLevel()) : nullptr);
}

}  // namespace VIPHelper
