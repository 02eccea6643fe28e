// The counters for offers and gifts: purchases, month card, daily claim, and investments in rebuilding the city.
#pragma once

#include <cstdint>

#include "proto/Rows.h"

namespace msg {
class GetInvestInfoResp;
class Investor;
class RewardNotifyResp;
}

namespace UserData {

// --- purchases
// Applies what the goods unlock and, if they were bought, updates the counters.
void countDelivery(const msg::RewardNotifyResp& goods);
bool hasFirstPayHappened();
void finishThePay();
bool hasFirstPayRewardClaimed();
void claimFirstPayReward();
int64_t getUserIapGold();
void updateIapGold(int64_t gold);
int getUserIapRewardLevel();
void setUserIapRewardLevel(int level);
bool isAccumulateLevelFull();
bool canClaimAccumulateReward();
int getPurchaseLevel();  // which list of level packs is on offer, 1 to 5
void setPurchaseLevel(int level);

int64_t getBuyMonthCardTime();
void syncBuyMonthCardTime();  // sets it to now
int64_t getLastGetMonthRewardTime();
void syncLastGetMonthRewardTime(int64_t time);

// --- casino and alliance gifts
bool hasHighCasino();
void setHighCasino(bool enabled);
bool canSendAllianceGift();
void setCanSendAllianceGift(bool enabled);
bool hasFreeCasino();

// --- login rewards and the daily claim; days change at midnight UTC
int getClaimedRewardLevel();
void setClaimedRewardLevel(int level);
int getMaxClaimedRewardLevel();
void setMaxClaimedRewardLevel(int level);
int getContinuesDays();
void setContinuesDays(int days);
int64_t getLastClaimRewardTime();
void syncLastClaimRewardTime();  // sets it to now
bool canClaimLogin();
struct ContinuousDays {
    int days = 0;          // including today, claimed or not
    bool claimed = false;  // whether `getLastClaimRewardTime` is today
};
ContinuousDays getContinuousDays();  // a missed day ends the streak
void continuosDaysPlusPlus();

// --- investments
void syncInvestInfo(const msg::GetInvestInfoResp& info);
bool investNotBegin();
bool isInvestActive();
int64_t getInvestStartTime();
int64_t getInvestEndTime();
const msg::Rows<msg::Investor>& getInvestList();
int getValidInvestLevel();  // the level of the next investment or, if none is left, of the last
void increaseInvestLevel();
bool isInvestLevelFull();
bool canInvest();

}  // namespace UserData
