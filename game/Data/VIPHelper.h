// What the VIP level is worth apart from its buffs.
#pragma once

#include <cstdint>

namespace VIPHelper {

int maxVipLevel();                // the levels of the player's track
int64_t getVipFreeSpeedUpTime();  // a construction with no more seconds left may be finished for free

}  // namespace VIPHelper
