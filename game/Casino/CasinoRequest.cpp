#include "game/Casino/CasinoRequest.h"

#include <algorithm>

#include "game/Core/AudioProxy.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserRewards.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Casino.h"
#include "proto/user.pb.h"

namespace {

void tell(const rules::Amount& prize) {
    const auto& item = rules::getItem(prize.id);
    RewardTipDialog::add(GetLanByKey("恭喜中奖"), GetLanByKey("获得{1s}", counted(GetLanByKey(item.itemName), double(prize.num))),
                         item.itemIcon);
}

}  // namespace

void CasinoRequest::spin(int mode, ExpiringCallback<const Draw&> show) {
    auto req = fromPlayer<msg::CasinoMessageReq>();
    req.set_lottery_type(mode);
    auto book = [mode, show = std::move(show)](const msg::CasinoMessageResp& resp) {
        if (UserData::hasFreeCasino()) UserData::edit().set_free_casino_interival_days(0);
        else UserData::increaseChips(-rules::getCasinoCost(mode));
        const auto* prize = rules::findCasinoPrize(mode, resp.city_level(), resp.item_index());
        if (!prize) return;
        if (prize->id) ItemData::increaseItemByType(prize->id, prize->num);
        show.isValid() ? show({resp.item_index(), *prize}) : tellPrize(*prize);
    };
    RequestHelper::sendRequest(msg::REQUEST_CASINO_ID, req, {.onData = book});
}

void CasinoRequest::tellPrize(const rules::WeightedPrize& prize) {
    if (prize.id) tell({prize.id, prize.num});
}

void CasinoRequest::getCasionBox(ExpiringCallback<int> done) {
    auto req = fromPlayer<msg::CasinoBoxTypeReq>();
    RequestHelper::sendRequest(msg::REQUEST_CASINO_TYPE_ID, req,
                               {.onView = atAnyTime([done](const auto& resp) { done(resp.boxtype()); })});
}

void CasinoRequest::openChests(int mode, rules::CasinoBoxType type, ExpiringCallback<const std::vector<rules::Amount>&> show) {
    auto req = fromPlayer<msg::CasinoBoxMessageReq>();
    req.set_box_type(type);
    auto book = [mode, type, show](const msg::CasinoBoxMessageResp& resp) {
        if (type == rules::OPEN_ALL_CHESTS) UserData::increaseGold(-rules::getOpenAllPrice(mode));
        std::vector<rules::Amount> contents;
        for (const auto& entry : resp.box()) contents.push_back({entry.item_id(), entry.item_count()});
        auto won = contents;
        if (type == rules::OPEN_ONE_CHEST && !won.empty()) won.resize(1);
        for (const auto& prize : won) ItemData::increaseItemByType(prize.id, prize.num);
        AudioProxy::playEffect(AudioConfig::openChest);
        if (!show.isValid()) std::ranges::for_each(won, tell);
        show(contents);
    };
    RequestHelper::sendRequestPurely(msg::REQUEST_CASINO_BOX_ID, req,
                                     {.onData = book, .onError = atAnyTime([show](int) { show({}); })});
}
