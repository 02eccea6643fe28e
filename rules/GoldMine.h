// What friends bring: free gifts, and rewards for their number, for having a referrer and for being one.
#pragma once

#include "rules/Items.h"
#include "rules/Resources.h"

namespace rules {

constexpr const char* SOCIAL_PLATFORM = "facebook";
constexpr const char* NO_PICTURE = "blank";  // in place of an address
enum SocialGiftStatus : int { FREE_GIFT_CLOSED, FREE_GIFT_OPENED, FREE_GIFT_EXPIRED };

// How many gifts may be sent and opened in a day, by the level of the gold mine.
struct GiftLimit {
    int goldGiftLimit = 0, goldGiftGetLimit = 0;
    void read(Row& row) { row("goldGiftLimit", goldGiftLimit)("goldGiftGetLimit", goldGiftGetLimit); }
};
inline const Table<GiftLimit> goldGiftLimit{"Configure/config_gp/goldMineReferral", "goldGiftLimit"};
inline GiftLimit giftLimitOf(int level) { return goldGiftLimit.find(level) ? goldGiftLimit.at(level) : GiftLimit(); }

// One of these items is in a gift, by the level of the receiver's gold mine.
struct GiftDraw {
    std::vector<int> reward, weight;
    void read(Row& row) { row.link("reward", reward, itemConfig)("weight", weight); }
};
inline const Table<GiftDraw> goldGiftReward{"Configure/config_gp/goldMineReferral", "goldGiftReward"};

struct SocialReward {
    int numberStart = 0, numberEnd = 0;  // of friends who play, for a milestone
    std::vector<Amount> reward;
    void read(Row& row) { row("numberStart", numberStart)("numberEnd", numberEnd)("reward", reward); }
};
inline const Table<SocialReward> friendsNumberReward{"Configure/config_gp/goldMineReferral", "friendsNumberReward"};
// Both by the level of the apprentice's command center: what he gets, and what his referrer gets.
inline const Table<SocialReward> claimOneselfReward{"Configure/config_gp/goldMineReferral", "claimOneselfReward"};
inline const Table<SocialReward> claimOthersReward{"Configure/config_gp/goldMineReferral", "claimOthersReward"};

// The first level above the claimed one that brings something; 0 when all is claimed.
inline int nextRewardLevel(const Table<SocialReward>& table, int claimed) {
    for (auto& [level, row] : table)
        if (level > claimed && !row.reward.empty()) return level;
    return 0;
}

// Whether the day of gifts and gold has turned since then. Both are seconds; a `then` of 0 is never.
bool isNewSocialDay(double then, double now);
double giftTimeLeft(int64_t sentAtMilliseconds, double now);

}  // namespace rules
