/*
 * Works out how many chest claims are left and when the chest is refilled, and sends a claim and
 * books its reward.
 */
#include "game/LoginReward/LoginRewardHelper.h"

#include <algorithm>

#include "game/Core/CCTimeDate.h"
#include "game/Core/System.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserRewards.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Reward.h"
#include "rules/Prizes.h"

namespace LoginRewardHelper {

int getLeftClaimTimes() { return std::max(0, UserData::getMaxClaimedRewardLevel() - UserData::getClaimedRewardLevel()); }

double getLeftClaimRewardTime() {
    double now = System::getEpochTime();
    // Counts from the last claim if that lies ahead of the clock: at 100, with a claim stamped
    // 105, the refresh that follows 105 is taken, minus 100.
    return getRefreshTime(std::max(now, double(UserData::getLastClaimRewardTime())), 0) - now;
}

void getRewardInfo(ExpiringCallback<std::optional<Claim>> ended) {
    auto apply = [ended](const msg::ClaimLoginRewardResp& resp) {
        ItemData::increaseItemByType(resp.item_id(), resp.item_amount());
        // Must be stored before the Claim is built, because forStreak asks for the claims left:
        // when the third of 3 is booked, 0 are left and a milestone day counts.
        UserData::setClaimedRewardLevel(resp.claimed_reward_level());
        ended(Claim{{resp.item_id(), resp.item_amount()},
                    !getLeftClaimTimes() && rules::isMilestone(UserData::getContinuesDays())});
    };
    RequestHelper::sendRequest(msg::REQUEST_CLAIM_CONTINOUS_REWARD, {},
                               {.onData = apply, .onError = atAnyTime([ended](int) { ended({}); })});
}

}  // namespace LoginRewardHelper
