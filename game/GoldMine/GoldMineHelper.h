// What is asked of the server and of the phone about the gold mine and the player's friends. Each function books the answer in
// PlatformData and the player's record; a refusal shows its reason and changes nothing.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

namespace msg {
class SocialUserInfo;
}

namespace GoldMineHelper {

using Done = std::function<void()>;
using Failed = std::function<void(int result)>;

void collectGold();
void bindPlatform(Done done);  // the account that the phone has just bound; refused, it is not bound any more

// --- friends
void getFriends(Done done, Failed failed);  // those who play
void invitePlatformFriend();
void claimMilestone(int milestone);

// --- gifts
void sendGift(int64_t birthId);
void getFreeGiftList();
void openGift(int64_t instanceId);
void clearGifts(const std::vector<int64_t>& instanceIds);

// --- referrals. A level that is not reached yet is refused here.
void getApprentices();
void selectMaster(const msg::SocialUserInfo& referrer, Done done);
void claimOwnReward();
void claimApprenticeReward(const msg::SocialUserInfo& apprentice);

}  // namespace GoldMineHelper
