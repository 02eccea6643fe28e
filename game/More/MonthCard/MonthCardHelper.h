// The player's month card: how it stands, buying it, and claiming its day. A card begins with the server's reward push, not with
// the payment.
#pragma once

#include "game/Purchase/PurchaseHelper.h"

namespace MonthCardHelper {

rules::MonthCard card();  // as it stands now
inline bool canClaimMonthCardReward() { return card().canClaim(); }

Pack getMonthCardInfo();  // to be bought like any other

// Books the items of the day on which it is sent, and hands them to `done`. Gives back the index of the request.
void getDayReward(std::function<void(const std::vector<rules::Amount>&)> done);

}  // namespace MonthCardHelper
