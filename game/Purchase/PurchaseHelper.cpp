/*
 * Selects the sale rows for the player's position and carries a chosen pack through order, payment
 * and funnel log. The number in the server's answer to the order is what the payment is started
 * with. Claims of rewards work the same way: a request goes out, and local data changes only when
 * the answer arrives.
 */
#include "game/Purchase/PurchaseHelper.h"

#include <algorithm>

#include "game/ClientLog/LogProxy.h"
#include "game/Common/Goods.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/RewardTip.h"
#include "game/Core/System.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserDevice.h"
#include "game/Data/UserRewards.h"
#include "game/Purchase/Payment.h"
#include "game/Request/RequestHelper.h"
#include "proto/common.pb.h"
#include "proto/requests/Store.h"
#include "rules/Accumulate.h"
#include "rules/Products.h"

namespace {

const rules::StoreStage& stage() { return rules::storeOf(UserData::getUserPosition().d()); }

// Returns the packs of the list that are on sale now, the last row first.
std::vector<Pack> onSale(const rules::Table<rules::SellRow>& list, rules::SaleMode mode) {
    std::vector<Pack> packs;
    double now = System::getEpochTime();
    for (const auto& [id, row] : list)
        if (row.isOnSale(now)) packs.push_back({id, row, mode, UserData::getPurchaseLevel()});
    // Callers rely on this order: `getCanBuyGoodsId` takes the front element, which is the last
    // row on sale.
    std::ranges::reverse(packs);
    return packs;
}

const rules::Product* productOf(const Pack& pack) {
    return rules::getProduct(UserData::getProductTable(), pack.sellInfo.productKey);
}

}  // namespace

namespace PurchaseHelper {

std::vector<Pack> getStorePacks() {
    auto packs = onSale(stage().sellList, rules::STORE_PACK);
    if (auto levelPack = getCanBuyGoodsId()) packs.insert(packs.begin(), *levelPack);
    return packs;
}

std::vector<Pack> getGoldEvenInfo() {
    auto packs = onSale(stage().sellList, rules::STORE_PACK);
    std::erase_if(packs, [](const Pack& pack) { return pack.sellInfo.permanent; });
    return packs;
}

std::optional<Pack> getCanBuyGoodsId() {
    // Levels count from 1 and the lists from 0, so level 1 reads `levelLists[0]`. A level below 1
    // would give no valid index.
    auto packs = onSale(stage().levelLists[size_t(UserData::getPurchaseLevel() - 1)], rules::LEVEL_PACK);
    return packs.empty() ? std::nullopt : std::optional(packs.front());
}

std::string getPrice(const Pack& pack) {
    const auto* product = productOf(pack);
    // The text is empty if the player's product table lacks the product.
    return product ? UserData::getProductInfoPrice(product->price) : "";
}

void getListNo(const Pack& pack, Done paid, Done over) {
    bool isCard = pack.mode == rules::MONTH_CARD;
    // The pack may have been on screen past its end, so the time is checked again before ordering.
    // Month cards have no such check.
    if (!isCard && !pack.sellInfo.isOnSale(System::getEpochTime())) {
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("当前商品已过期,请确认后重新购买"), std::move(over));
    }
    msg::BuyProductReq req;
    req.set_user_id(UserData::getUserId());
    req.set_sell_list_id(pack.id);
    req.set_product_mode(pack.mode);
    // This is the level stored when the pack was offered, not the present one, so the order
    // matches the list that the row came from.
    if (!isCard) req.set_iap_event_level(pack.level);
    req.set_product_sheet(UserData::getProductTable());
    // The pack is captured by copy, as the answer comes after this function has returned and the
    // caller's pack may be gone.
    auto pay = [pack, paid = std::move(paid)](const msg::BuyProductResp& resp) {
        logFunnel(ORDERED);
        purchaseRequest(pack.sellInfo.productKey, std::to_string(resp.order_number()), [paid] {
            paid();
            logFunnel(PAID);
        });
    };
    RequestHelper::sendRequest(msg::REQUEST_GET_PRODUCT_LISTNO, req, {.onData = pay});
}

void claimFirstPayReward(Done done) {
    msg::GetFirstIapRewardReq req;
    req.set_user_id(UserData::getUserId());
    auto apply = [done = std::move(done)](const msg::CommonResp&) {
        // The amounts come from the rules, as the answer's content is not read.
        for (const auto& [id, num] : rules::firstBuyReward.at(1).reward) ItemData::increaseItemByType(id, num);
        RewardTip(rules::Notice::firstPurchase);
        UserData::claimFirstPayReward();
        done();
    };
    RequestHelper::sendRequest(msg::REQUEST_CLAIM_FIRSTPAY_REWARD, req, {.onData = apply});
}

void claimAccumulateReward() {
    msg::GetStatisticIapRewardReq req;
    req.set_user_id(UserData::getUserId());
    // With stage 2 claimed, this asks for stage 3. The handler captures the number, so it books
    // the stage that was requested even if the stored level changes meanwhile.
    int next = UserData::getUserIapRewardLevel() + 1;
    req.set_iap_reward_level(next);
    auto apply = [next](const msg::CommonResp&) {
        UserData::setUserIapRewardLevel(next);
        const auto& reward = rules::accumulateItem.at(next).reward;
        for (const auto& [id, num] : reward) ItemData::increaseItemByType(id, num);
        RewardTip(rules::Notice::reward, listOf(reward));
    };
    RequestHelper::sendRequest(msg::REQUEST_CLAIM_ACCUMULATE_REWARD, req, {.onData = apply});
}

void logFunnel(FunnelStep step) { LogProxy::sendFunnelLog(LogProxy::GOLD_SHOP_FUNNEL, step); }

}  // namespace PurchaseHelper
