/*
 * Sends orders, marks and queries for the alliance's shop, in the same namespace as the other
 * alliance requests. After a purchase, `onData` settles the balance by the number in the answer,
 * and `onView` passes that number to the page. Members pay with their own loyalty, leaders with
 * the alliance's honour.
 */
#include "game/Alliance/AllianceShop/AllianceShopRequest.h"

#include "game/Core/RewardTip.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/common.pb.h"
#include "proto/requests/AllianceStore.h"
#include "rules/Results.h"

using RequestHelper::sendRequest;

namespace AllianceRequest {

namespace {

// The item's name is translated first and then put into the tip's translated body.
void buyItemTip(int itemId, rules::Notice notice) {
    const auto& tip = rules::notifyTips.at(int(notice));
    const auto& item = rules::getItem(itemId);
    RewardTipDialog::add(GetLanByKey(tip.title), GetLanByKey(tip.body, GetLanByKey(item.itemName)), item.itemIcon);
}

msg::BuyAllianceItemReq order(int itemId, int num) {
    msg::BuyAllianceItemReq req;
    req.set_item_id(itemId);
    req.set_item_num(num);
    return req;
}

}  // namespace

void querySelfShop(Gives<msg::QueryAllianceShopResp> done, Failed failed) {
    sendRequest(msg::REQUEST_QUERY_ALLIANCE_SHOP, {}, {.onView = done, .onError = failed});
}

void renewSelfShop(Gives<msg::QueryAllianceShopResp> done) {
    RequestHelper::sendInBackground(msg::REQUEST_QUERY_ALLIANCE_SHOP, {}, {.onView = done});
}

void queryCatalogShop(Gives<msg::QueryAllianceCatalogResp> done, Failed failed) {
    sendRequest(msg::REQUEST_QUERY_ALLIANCE_CATALOG, {}, {.onView = done, .onError = failed});
}

void playerBuyItem(Gives<int> bought, int itemId, int num, int64_t loyaltyPrice) {
    // If 5 are ordered at 10 each and the server grants 3, loyalty falls by 30 and the player gets
    // 3 items.
    auto book = [=](const msg::BuyAllianceItemResp& resp) {
        UserData::increaseLoyalty(-loyaltyPrice * resp.item_num());
        ItemData::increaseItemByType(itemId, resp.item_num());
        buyItemTip(itemId, rules::Notice::shopBought);
    };
    sendRequest(msg::REQUEST_ALLI_MEMBER_BUY_ITEM, order(itemId, num),
                {.onData = book,
                 .onView = atAnyTime([bought](const auto& resp) { bought(resp.item_num()); }),
                 .wording = {{rules::tooFewItems, SOLD_OUT}}});
}

void LeaderBuyItem(Gives<int> bought, int itemId, int num, int64_t honourPrice) {
    // Adds nothing to the player's own items, unlike `playerBuyItem`: the price is paid from the
    // alliance's funds.
    auto book = [=](const msg::BuyAllianceItemResp& resp) {
        AllianceDataHelper::updateFounds(-honourPrice * resp.item_num());
        buyItemTip(itemId, rules::Notice::shopBought);
    };
    sendRequest(msg::REQUEST_ALLI_LEADER_BUY_ITEM, order(itemId, num),
                {.onData = book, .onView = atAnyTime([bought](const auto& resp) { bought(resp.item_num()); })});
}

void MarkItem(Gives<msg::QueryAllianceCatalogResp> done, int itemId, bool wasMarked) {
    msg::StarAllianceItemReq req;
    req.set_item_id(itemId);
    // The request names only the item, so the same call sets and removes the mark. `wasMarked` is
    // not sent; it just picks the tip.
    sendRequest(
        msg::REQUEST_MARK_ITEM, req,
        {.onData = [=](const auto&) { buyItemTip(itemId, wasMarked ? rules::Notice::shopUnmarked : rules::Notice::shopMarked); },
         .onView = done});
}

}  // namespace AllianceRequest
