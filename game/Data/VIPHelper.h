// The player's VIP level, and the free speed-up.
#pragma once

#include <cstdint>

namespace rules {
struct VipLevel;
}

namespace VIPHelper {

int maxVipLevel();                     // the highest level of VIP or, if the player has it, of super VIP
const rules::VipLevel* activeLevel();  // nullptr while VIP is not active
int64_t getVipFreeSpeedUpTime();       // a construction can be finished for free when at most so many seconds are left

}  // namespace VIPHelper
