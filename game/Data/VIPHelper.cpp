/*
 * Looks up the player's current VIP row, and passes nullptr on to the speed-up rule when the VIP
 * time has run out.
 */
#include "game/Data/VIPHelper.h"

#include "game/Data/UserVip.h"
#include "rules/Vip.h"

namespace VIPHelper {

int maxVipLevel() { return UserData::getVipMaxLevelByConfig(); }

const rules::VipLevel* activeLevel() { return UserData::isVipActive() ? UserData::getVipInfo(UserData::getVipLevel()) : nullptr; }
int64_t getVipFreeSpeedUpTime() { return rules::getFreeSpeedUpTime(activeLevel()); }

}  // namespace VIPHelper
