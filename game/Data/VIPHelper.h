// Watches the VIP time: its buffs go at the moment it ends.
#pragma once

#include <cstdint>

namespace VIPHelper {

void start();                     // after every full load
int maxVipLevel();                // the levels of the player's track
int64_t getVipFreeSpeedUpTime();  // a construction with no more seconds left may be finished for free

}  // namespace VIPHelper
