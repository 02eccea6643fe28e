#include "game/Data/VIPHelper.h"

#include "game/Data/UserVip.h"
#include "rules/Vip.h"

namespace VIPHelper {

int maxVipLevel() { return UserData::getVipMaxLevelByConfig(); }

int64_t getVipFreeSpeedUpTime() {
    return rules::getFreeSpeedUpTime(UserData::isVipActive() ? UserData::getVipInfo(UserData::getVipLevel()) : nullptr);
}

}  // namespace VIPHelper
