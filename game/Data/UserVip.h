// VIP and super VIP: points give a level, the level's benefits hold while the VIP time runs. Beyond the last VIP level points
// lead on to the levels of super VIP, which count from 1 again.
#pragma once

#include <cstdint>

#include "rules/Vip.h"

namespace UserData {

int getVipLevel();
bool isSVIP();
bool isVipActive();
int64_t getVipExpireTime();
int64_t getVipPoints();

const rules::VipLevel* getVipInfo(int level);  // on the player's track; nullptr for level 0
int getVipPointsByConfig(int level);           // a level beyond the last VIP level is one of super VIP
struct SVipPoints {
    int last = 0, first = 0;
};
SVipPoints getSVipMaxPoint();
bool isVipPointsFull();
int getVipMaxLevelByConfig();
bool isFullLevel();

void increaseVipPoints(int64_t points);  // each new level brings a day of VIP time
void increaseVipExpireTime(int64_t seconds);

}  // namespace UserData
