/*
 * Keeps the purchase, gift, login and investment counters in the player's record, read through
 * info() and written through edit(), and decides from them what can be claimed. Delivered goods
 * enter through countDelivery, which calls the setters further down. The daily claim rests on two
 * values that belong together, the time of the last claim and the length of the streak.
 * Investments combine the server's last answer, held in `invest`, with the level and gold of the
 * player.
 */
#include "game/Data/UserRewards.h"

#include <algorithm>

#include "game/Core/CCTimeDate.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/UserData.h"
#include "proto/requests/Reward.h"
#include "proto/reward.pb.h"
#include "proto/user.pb.h"
#include "rules/Accumulate.h"
#include "rules/Kingdoms.h"
#include "rules/Numbers.h"
#include "rules/Store.h"

namespace {

Loaded<msg::GetInvestInfoResp> invest;

int64_t now() { return int64_t(System::getEpochTime()); }
int64_t dayOf(int64_t time) { return time / CCTimeDate::DAY; }
// Rounds up to whole seconds: 1000 ms give 1, and 1001 ms give 2.
int64_t seconds(int64_t milliseconds) { return (milliseconds + 999) / 1000; }
// Without this check, missing times would read as 0 and be compared with the clock like real ones.
bool investKnown() { return invest->has_start_time() && invest->has_end_time(); }

}  // namespace

namespace UserData {

// --- purchases

void countDelivery(const msg::RewardNotifyResp& goods) {
    // Unlocks are applied before the mode is checked, so goods that were not bought can bring them
    // too.
    for (const auto& item : goods.items()) {
        if (item.item() == rules::HIGH_CASINO_MODE) setHighCasino(true);
        if (item.item() == rules::GIFT_MODE) setCanSendAllianceGift(true);
    }
    int mode = goods.product_mode();
    // Relies on the modes of bought goods being numbered without foreign ones between STORE_PACK
    // and MONTH_CARD. A new mode for bought goods has to lie in this range to be counted.
    if (mode < rules::STORE_PACK || mode > rules::MONTH_CARD) return;
    finishThePay();
    updateIapGold(goods.gold());
    if (mode == rules::LEVEL_PACK) setPurchaseLevel(goods.iap_event_level());
    if (mode == rules::MONTH_CARD) {
        // The purchase also sets the time of the last monthly reward, so that it counts from now
        // and not from an earlier card.
        syncBuyMonthCardTime();
        syncLastGetMonthRewardTime(now());
    }
}

bool hasFirstPayHappened() { return info().first_iap(); }
void finishThePay() { edit().set_first_iap(true); }
bool hasFirstPayRewardClaimed() { return info().claim_first_iap_reward(); }
void claimFirstPayReward() { edit().set_claim_first_iap_reward(true); }
int64_t getUserIapGold() { return info().iap_gold(); }
// Adds to the total, while setters such as setUserIapRewardLevel replace the value.
void updateIapGold(int64_t gold) { edit().set_iap_gold(rules::addAmounts(getUserIapGold(), gold)); }
int getUserIapRewardLevel() { return info().iap_reward_level(); }
void setUserIapRewardLevel(int level) { edit().set_iap_reward_level(level); }
bool isAccumulateLevelFull() { return getUserIapRewardLevel() >= int(rules::accumulateStage.size()); }

bool canClaimAccumulateReward() {
    // Stages are claimed in order: at level 2 only stage 3 is looked at. After the last stage,
    // find returns nullptr and nothing can be claimed.
    const auto* next = rules::accumulateStage.find(getUserIapRewardLevel() + 1);
    return next && next->needMoney <= getUserIapGold();
}

// The record holds the raw event level, which the rules turn into a list number, so this need not
// return the number given to setPurchaseLevel.
int getPurchaseLevel() { return rules::getPurchaseLevel(info().iap_event_level()); }
void setPurchaseLevel(int level) { edit().set_iap_event_level(level); }
int64_t getBuyMonthCardTime() { return info().month_card_time(); }
void syncBuyMonthCardTime() { edit().set_month_card_time(now()); }
int64_t getLastGetMonthRewardTime() { return info().last_claim_month_card_reward_time(); }
void syncLastGetMonthRewardTime(int64_t time) { edit().set_last_claim_month_card_reward_time(time); }

// --- casino and alliance gifts

bool hasHighCasino() { return info().enable_high_casino(); }
void setHighCasino(bool enabled) { edit().set_enable_high_casino(enabled); }
bool canSendAllianceGift() { return info().enable_alliance_gift(); }
void setCanSendAllianceGift(bool enabled) { edit().set_enable_alliance_gift(enabled); }
bool hasFreeCasino() { return info().free_casino_interival_days(); }

// --- login rewards and the daily claim

int getClaimedRewardLevel() { return info().claimed_reward_level(); }
void setClaimedRewardLevel(int level) { edit().set_claimed_reward_level(level); }
int getMaxClaimedRewardLevel() { return info().max_claimed_reward_level(); }
void setMaxClaimedRewardLevel(int level) { edit().set_max_claimed_reward_level(level); }
int getContinuesDays() { return info().continuos_days(); }
void setContinuesDays(int days) { edit().set_continuos_days(days); }
int64_t getLastClaimRewardTime() { return info().last_claim_reward_time(); }
void syncLastClaimRewardTime() { edit().set_last_claim_reward_time(now()); }
// Compares days and not a span of 24 hours: after a claim at 23:59 UTC, the next is possible at
// 00:00.
bool canClaimLogin() { return dayOf(getLastClaimRewardTime()) < dayOf(now()); }

// Reading the streak can also change it. With the last claim on day 10, day 11 continues a streak
// of 3 as {4, false}, but on day 12 the difference is 2, the count is set to 0 and the result is
// {1, false}. After today's claim the stored count already includes today, so nothing is added.
ContinuousDays getContinuousDays() {
    if (dayOf(now()) - dayOf(getLastClaimRewardTime()) > 1) edit().set_continuous_claimed_reward_days(0);
    int days = info().continuous_claimed_reward_days();
    return canClaimLogin() ? ContinuousDays{days + 1, false} : ContinuousDays{days, true};
}

// Doesn't look for a missed day. The reset in getContinuousDays has to come before this, and
// before syncLastClaimRewardTime, which hides the gap.
void continuosDaysPlusPlus() { edit().set_continuous_claimed_reward_days(info().continuous_claimed_reward_days() + 1); }

// --- investments

void syncInvestInfo(const msg::GetInvestInfoResp& answer) { *invest = answer; }
// Unknown times count as not begun, which also keeps isInvestActive and canInvest false until the
// server has answered.
bool investNotBegin() { return !investKnown() || now() < getInvestStartTime(); }
bool isInvestActive() { return !investNotBegin() && now() <= getInvestEndTime(); }
int64_t getInvestStartTime() { return seconds(invest->start_time()); }
int64_t getInvestEndTime() { return seconds(invest->end_time()); }
const msg::Rows<msg::Investor>& getInvestList() { return invest->investors(); }
int getValidInvestLevel() { return std::min(info().invest_level() + 1, int(rules::rebuildCity.size())); }
void increaseInvestLevel() { edit().set_invest_level(info().invest_level() + 1); }
bool isInvestLevelFull() { return info().invest_level() >= int(rules::rebuildCity.size()); }

bool canInvest() {
    // After the last level there is no next row, so investing ends there whatever the gold.
    const auto* next = rules::rebuildCity.find(info().invest_level() + 1);
    return isInvestActive() && next && next->needMoney <= getGold();
}

}  // namespace UserData
