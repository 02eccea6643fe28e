// The player's month card: its state, its purchase and its daily rewards. A card begins when the server pushes its reward, not
// with the payment.
#pragma once

#include "game/Core/Expiring.h"
#include "game/Purchase/PurchaseHelper.h"

namespace MonthCardHelper {

rules::MonthCard card();
inline bool canClaimMonthCardReward() { return card().canClaim(); }

Pack getMonthCardInfo();  // the card as a pack, to be bought like any other

// Claims today's reward. `done` gets the items after they have been added to the player's.
void getDayReward(ExpiringCallback<const std::vector<rules::Amount>&> done);

}  // namespace MonthCardHelper
