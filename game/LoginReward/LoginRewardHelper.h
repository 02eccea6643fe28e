// The daily chest: so many claims a day, and a count of the days on which the player has come without a break.
#pragma once

#include <functional>
#include <optional>

#include "rules/Resources.h"

namespace LoginRewardHelper {

int getLeftClaimTimes();
double getLeftClaimRewardTime();  // until the chest is full again

struct Claim {
    rules::Amount item;
    bool forStreak = false;  // the last of a day that is a milestone
};
void getRewardInfo(std::function<void(std::optional<Claim>)> ended);  // nothing when it is refused

}  // namespace LoginRewardHelper
