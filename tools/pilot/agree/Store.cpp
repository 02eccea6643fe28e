// Compares client and server: purchases and what they unlock, the month card, chips and VIP time.
#include "game/Data/UserData.h"
#include "rules/Dates.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

// Each value is read with the same getter on both sides and compared as it is, except for the
// claim of the month card, which is first reduced to a day.
const ConsistencyCheck purchases{[](const msg::SyncDateResp& server, Differences& found) {
    const auto &mine = UserData::info(), &his = server.user_info();
    found.compare("first purchase", mine.first_iap(), his.first_iap());
    found.compare("gift of the first purchase", mine.claim_first_iap_reward(), his.claim_first_iap_reward());
    found.compare("gold bought", mine.iap_gold(), his.iap_gold());
    found.compare("stages claimed", mine.iap_reward_level(), his.iap_reward_level());
    found.compare("level packs", mine.iap_event_level(), his.iap_event_level());
    found.compare("high stakes", mine.enable_high_casino(), his.enable_high_casino());
    found.compare("gift mode", mine.enable_alliance_gift(), his.enable_alliance_gift());
    found.compare("month card", mine.month_card_time(), his.month_card_time(), 1);
    // The integer division drops the time of day, so two claims agree if they fall on the same
    // day. If DAY were 86400, claims at 100000 and 150000 would both give 1, and one at 180000
    // would give 2.
    auto dayOfClaim = [](const msg::UserInfo& player) { return player.last_claim_month_card_reward_time() / rules::DAY; };
    found.compare("claim of the month card", dayOfClaim(mine), dayOfClaim(his));
    found.compare("chips", mine.casino(), his.casino());
    found.compare("end of VIP", mine.vip_expire_time(), his.vip_expire_time(), 1);
}};

}  // namespace
