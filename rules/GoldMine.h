// The rewards for having friends in the game: free gifts, milestones for their number, and rewards for referrers and apprentices.
// An apprentice is a player who has chosen a referrer.
#pragma once

#include "rules/Items.h"
#include "rules/Resources.h"

namespace rules {

constexpr const char* SOCIAL_PLATFORM = "facebook";
constexpr const char* NO_PICTURE = "blank";  // stands for a missing picture address
enum SocialGiftStatus : int { FREE_GIFT_CLOSED, FREE_GIFT_OPENED, FREE_GIFT_EXPIRED };

// How many gifts a player may send and open in a day, keyed by the level of the gold mine.
struct GiftLimit {
    int goldGiftLimit = 0, goldGiftGetLimit = 0;
    void read(Row& row) { row("goldGiftLimit", goldGiftLimit)("goldGiftGetLimit", goldGiftGetLimit); }
};
inline const Table<GiftLimit> goldGiftLimit{"Configure/config_gp/goldMineReferral", "goldGiftLimit"};
inline GiftLimit giftLimitOf(int level) { return goldGiftLimit.find(level) ? goldGiftLimit.at(level) : GiftLimit(); }

// The items from which a gift is drawn, keyed by the level of the receiver's gold mine.
struct GiftDraw {
    std::vector<int> reward, weight;
    void read(Row& row) { row.link("reward", reward, itemConfig)("weight", weight); }
};
inline const Table<GiftDraw> goldGiftReward{"Configure/config_gp/goldMineReferral", "goldGiftReward"};

struct SocialReward {
    int numberStart = 0, numberEnd = 0;  // only for milestones: the number of friends in the game
    std::vector<Amount> reward;
    void read(Row& row) { row("numberStart", numberStart)("numberEnd", numberEnd)("reward", reward); }
};
inline const Table<SocialReward> friendsNumberReward{"Configure/config_gp/goldMineReferral", "friendsNumberReward"};
// The rewards for an apprentice's growth: the apprentice's own and the referrer's. Both are keyed by the level of the
// apprentice's command center.
inline const Table<SocialReward> claimOneselfReward{"Configure/config_gp/goldMineReferral", "claimOneselfReward"};
inline const Table<SocialReward> claimOthersReward{"Configure/config_gp/goldMineReferral", "claimOthersReward"};

// Returns the next level after `claimed` that has a reward; 0 if there is none.
inline int nextRewardLevel(const Table<SocialReward>& table, int claimed) {
    for (auto& [level, row] : table)
        if (level > claimed && !row.reward.empty()) return level;
    return 0;
}

// Whether the daily limits for gifts and gold have been reset since `then`. Both times are in seconds; for a `then` of 0, this is
// always true.
bool isNewSocialDay(double then, double now);
double giftTimeLeft(int64_t sentAtMilliseconds, double now);

}  // namespace rules
