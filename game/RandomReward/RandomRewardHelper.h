// The mystery gift: an item that the server has chosen, and the time from which it can be collected. After each collection, the
// server chooses the next gift.
#pragma once

#include "game/Core/Expiring.h"

namespace RandomRewardHelper {

enum RequestType { QUERY = 1, COLLECT };
void requestRandomReward(RequestType type, ExpiringCallback<> done = {});

int getRewardItem();
bool isKnown();        // whether the server has sent a gift
double getLeftTime();  // seconds; a month if no gift is known
inline bool getIsCanCollect() { return getLeftTime() <= 0; }

}  // namespace RandomRewardHelper
