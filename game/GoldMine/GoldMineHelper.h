// The requests to the server and to the phone about the gold mine and the player's friends. Each applies its answer to the
// client's data.
#pragma once

#include <cstdint>
#include <vector>

#include "game/Core/Expiring.h"

namespace msg {
class SocialUserInfo;
}

namespace GoldMineHelper {

using Done = ExpiringCallback<>;
using Failed = ExpiringCallback<int>;

void collectGold();
void bindPlatform(Done done);  // reports the account that the phone has just bound; if the server refuses it, unbinds it again

// --- friends
void getFriends(Done done, Failed failed);  // loads the friends who play this game
void invitePlatformFriend();
void claimMilestone(int milestone);

// --- gifts
void sendGift(int64_t birthId);
void getFreeGiftList();
void openGift(int64_t instanceId);
void clearGifts(const std::vector<int64_t>& instanceIds);

// --- referrals. Rewards for a level that is not reached yet are refused without a request.
void getApprentices();
void selectMaster(const msg::SocialUserInfo& referrer, Done done);
void claimOwnReward();
void claimApprenticeReward(const msg::SocialUserInfo& apprentice);

}  // namespace GoldMineHelper
