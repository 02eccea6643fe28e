/*
 * Builds the card's state from the player's data and the clock, and claims the daily reward. The
 * items come from the client's own rules, as the answer is not read for them.
 */
#include "game/More/MonthCard/MonthCardHelper.h"

#include "game/Core/System.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserRewards.h"
#include "game/Request/RequestHelper.h"
#include "proto/common.pb.h"
#include "proto/requests/Store.h"
#include "rules/Results.h"

namespace MonthCardHelper {

rules::MonthCard card() {
    return {UserData::getBuyMonthCardTime(), UserData::getLastGetMonthRewardTime(), int64_t(System::getEpochTime())};
}

Pack getMonthCardInfo() { return {rules::MONTH_CARD_OFFER, rules::monthGift.at(rules::MONTH_CARD_OFFER), rules::MONTH_CARD}; }

void getDayReward(ExpiringCallback<const std::vector<rules::Amount>&> done) {
    // One snapshot serves the whole claim: the day's items and the recorded time both follow the
    // moment of sending, even if the answer arrives after midnight or the stored claim time has
    // changed.
    auto sent = card();
    auto apply = [sent, done = std::move(done)](const msg::CommonResp&) {
        UserData::syncLastGetMonthRewardTime(sent.now);
        const auto& items = rules::monthConfig.at(sent.nextDay()).items;
        for (const auto& item : items) ItemData::increaseItemByType(item.id, item.num);
        done({items.begin(), items.end()});
    };
    auto refused = [sent](int result) {  // claimed already: the last claim may have reached the server after midnight
        if (result == rules::claimedToday) UserData::syncLastGetMonthRewardTime(sent.now);
    };
    RequestHelper::sendRequest(msg::CLAIM_MONTH_CARD_REWARD, msg::CommonReq(), {.onData = apply, .onError = atAnyTime(refused)});
}

}  // namespace MonthCardHelper
