// VIP and super VIP: points lead to levels, whose benefits hold while the VIP time runs. After the last VIP level, points lead to
// super VIP levels, which are counted from 1 again.
#pragma once

#include <cstdint>

#include "rules/Vip.h"

namespace UserData {

int getVipLevel();
bool isSVIP();
bool isVipActive();
int64_t getVipExpireTime();
int64_t getVipPoints();

const rules::VipLevel* getVipInfo(int level);  // of super VIP if the player has it; nullptr: no such level
int getVipPointsByConfig(int level);           // of super VIP if the player has it, or after the last VIP level
struct SVipPoints {
    int last = 0, first = 0;
};
SVipPoints getSVipMaxPoint();
bool isVipPointsFull();
int getVipMaxLevelByConfig();
bool isFullLevel();

void increaseVipPoints(int64_t points);  // each new level adds a day of VIP time
void increaseVipExpireTime(int64_t seconds);

}  // namespace UserData
