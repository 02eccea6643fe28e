// The daily chest: a number of claims each day, and the streak of consecutive days on which the player has logged in.
#pragma once

#include <optional>

#include "game/Core/Expiring.h"
#include "rules/Resources.h"

namespace LoginRewardHelper {

int getLeftClaimTimes();
double getLeftClaimRewardTime();  // seconds until the chest is refilled

struct Claim {
    rules::Amount item;
    bool forStreak = false;  // whether this is the last claim on a day that is a milestone of the streak
};
void getRewardInfo(ExpiringCallback<std::optional<Claim>> ended);  // `ended` gets no claim if the request fails

}  // namespace LoginRewardHelper
