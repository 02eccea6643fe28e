// The mystery gift: the server names one item and when it is due, and after it is collected the next.
#pragma once

#include <functional>

namespace RandomRewardHelper {

enum RequestType { QUERY = 1, COLLECT };
void requestRandomReward(RequestType type, std::function<void()> done = {});

int getRewardItem();
bool isKnown();        // the server has told when the next gift comes
double getLeftTime();  // a month until it is known
inline bool getIsCanCollect() { return getLeftTime() <= 0; }

}  // namespace RandomRewardHelper
