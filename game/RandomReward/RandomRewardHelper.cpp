/*
 * Keeps the server's latest answer about the online gift and requests new ones. A query goes out
 * when the game loads its data, and requestRandomReward serves later queries and collections too.
 * Each response replaces `gift`, from which the getters read, so they change only when a response
 * arrives.
 */
#include "game/RandomReward/RandomRewardHelper.h"

#include <optional>

#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/ItemData.h"
#include "game/Data/LoadFunction.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Reward.h"
#include "rules/Items.h"

namespace RandomRewardHelper {

namespace {

Loaded<std::optional<msg::OnLineRewardResponse>> gift;

const LoadFunction start{LoadFunction::RANDOM_REWARD, [](auto&) { requestRandomReward(QUERY); }, true};

void collect() {
    const auto& item = rules::getItem(getRewardItem());
    ItemData::increaseItemByType(getRewardItem(), 1);
    RewardTipDialog::add(GetLanByKey("提示"), GetLanByKey("获得{1s}", counted(GetLanByKey(item.itemName), 1)), item.itemIcon);
}

}  // namespace

void requestRandomReward(RequestType type, ExpiringCallback<> done) {
    auto req = fromPlayer<msg::OnLineRewardRequest>();
    req.set_request_type(type);
    auto apply = [type, done = std::move(done)](const msg::OnLineRewardResponse& resp) {
        // Has to come before the new response is stored: collect asks getRewardItem, and `gift`
        // still names the item that was just collected.
        if (type == COLLECT) collect();
        *gift = resp;
        AudioProxy::playEffect(AudioConfig::secretGift);
        done();
    };
    // The spinner blocks a second tap, which would collect a gift that is gone.
    RequestHelper::sendRequest(msg::REQUEST_RANDOM_REWARD, req, {.onData = apply},
                               type == COLLECT ? RequestHelper::HOLD_PAGE : RequestHelper::SILENT);
}

// Gives 0 as long as no answer has arrived.
int getRewardItem() { return isKnown() ? (*gift)->reward_item() : 0; }
bool isKnown() { return gift->has_value(); }
// With a reward time of 1600, the result is 600 at time 1000 and -100 at 1700, so zero or less
// means due. Before the first answer it is a month, so that an unknown gift does not look due.
double getLeftTime() { return isKnown() ? double((*gift)->reward_time()) - System::getEpochTime() : CCTimeDate::MONTH; }

}  // namespace RandomRewardHelper
