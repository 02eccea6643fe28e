// What the VIP level is worth apart from its buffs.
#pragma once

#include <cstdint>

namespace rules {
struct VipLevel;
}

namespace VIPHelper {

int maxVipLevel();                     // the levels of the player's track
const rules::VipLevel* activeLevel();  // nullptr without VIP time
int64_t getVipFreeSpeedUpTime();       // a construction with no more seconds left may be finished for free

}  // namespace VIPHelper
