/*
 * Buys and uses items on the server and books the results in the player's local data. The public
 * functions first check stock, gold and whether the item may be used now. Then a `book` callback
 * is prepared and send() passes it on with the request; it runs with the answer and updates goods,
 * effects, toast and sound. `done` travels separately as the callback for the view, so callers
 * learn of success without booking anything themselves.
 */
#include "game/Item/ItemRequest.h"

#include "game/Buffer/ShopBuffHelper.h"
#include "game/Common/Goods.h"
#include "game/Common/Price.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Core/SetHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserVip.h"
#include "game/March/MarchTroopManager.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Item.h"
#include "rules/Constants.h"
#include "rules/Items.h"

using Kind = rules::Item::Kind;
using rules::Amount, rules::getItem, ItemRequest::Done;

namespace {

// Use names the item itself as the cost of the request. A mere purchase passes an empty cost,
// because ItemBuyNotUse() books the gold in its own callback.
void send(const ItemCost& item, bool use, std::function<void(const msg::BuyUseItemResp&)> book, Done done) {
    auto req = fromPlayer<msg::BuyUseItemReq>();
    req.set_item_id(item.itemId);
    req.set_item_num(int(item.num));
    req.set_use(use);
    RequestHelper::sendRequest(msg::REQUEST_ITEM_BUY_AND_USE, req,
                               {.costs = use ? item : ItemCost(), .onData = std::move(book), .onView = std::move(done)});
}

// --- toasts

void tellPurchase(const rules::Item& item, int count) {
    RewardTipDialog::add(GetLanByKey("购买成功"), GetLanByKey("获得{1s}", counted(GetLanByKey(item.itemName), count)),
                         item.itemIcon);
}

void tellUse(const rules::Item& item, int count, const std::vector<Amount>& received) {
    // An item without a text for its use is announced like a purchase.
    if (item.useTip.empty()) return tellPurchase(item, count);
    auto [title, text] = unpackItemUseTip(GetLanByKey(item.useTip));
    // Appends the total, not the amount of a single item: three items of 500 show 1500.
    if (item.size() || item.kind == Kind::addVipPoints) text += numberAddThousandSeparator(double(item.amount() * count));
    if (item.kind == Kind::addBuff) text += GetLanByKey(item.itemName);
    if (!received.empty()) text = captioned(text, listOf(received));
    // A random chest shows the icon of the last item received; with nothing received, it falls
    // back to its own.
    bool drawn = item.kind == Kind::randomChest && !received.empty();
    RewardTipDialog::add(title, text, drawn ? getItem(received.back().id).itemIcon : item.itemIcon);
}

// --- using

void bookEffect(int itemId, int count, int64_t useTime) {
    // Books only what the kind of item changes directly. Kinds without a case, such as chests, do
    // nothing here, since sendUse() has already added what they contain. A buff is booked with the
    // time from the answer instead of an amount.
    const auto& item = getItem(itemId);
    int64_t amount = item.amount() * count;
    switch (item.kind) {
        case Kind::getResource:
            return UserData::increaseResource(item.resource(), double(amount));
        case Kind::getChips:
            return UserData::increaseChips(amount);
        case Kind::addExp:
            return CommaderData::increaseExp(amount);
        case Kind::addVitality:
            return UserData::increaseEnergy(int(amount));
        case Kind::addVipPoints:
            return UserData::increaseVipPoints(amount);
        case Kind::activeVip:
            return UserData::increaseVipExpireTime(amount);
        case Kind::addBuff:
            return ShopBuffHelper::buyShopBuf(itemId, useTime);
        default:
            return;
    }
}

void sendUse(const ItemCost& cost, Done done, const char* sound) {
    // Captures plain values, since `cost` is a reference that may be gone when the answer arrives.
    auto book = [itemId = cost.itemId, count = int(cost.num), sound](const msg::BuyUseItemResp& resp) {
        const auto& item = getItem(itemId);
        std::vector<Amount> received;
        // Goods come from two sources: those listed in the answer, and the fixed contents from the
        // rules, which are given for one item. Three chests with 2 of something therefore add 6.
        for (const auto& one : resp.items()) received.push_back({one.item(), one.item_num()});
        for (const auto& [id, num] : rules::contentsOf(item)) received.push_back({id, num * count});
        for (const auto& [id, num] : received) ItemData::increaseItemByType(id, num);
        bookEffect(itemId, count, resp.use_time());
        tellUse(item, count, received);
        AudioProxy::playEffect(sound);
    };
    send(cost, true, book, std::move(done));
}

// Whether the item can be used now. If not, the player is told why. Only teleports and truces can be refused here.
bool mayUse(int itemId) {
    if (getItem(itemId).kind == Kind::randomTeleport) return MarchTroopManager::isCanTeleport();
    return !rules::isTruce(itemId) || MarchTroopManager::isCanToAvoidWar();
}

}  // namespace

namespace ItemRequest {

void UseItemOnlyOne(int itemId, Done done, const char* sound) { UseOneMoreItem(itemId, 1, std::move(done), sound); }

void UseOneMoreItem(int itemId, int count, Done done, const char* sound) {
    // Without stock, or if mayUse() refuses, nothing is sent and `done` is not called.
    if (ItemData::getItemNumber(itemId) > 0 && mayUse(itemId)) sendUse({itemId, count}, std::move(done), sound);
}

void ItemBuyAndUse(int itemId, Done done, const char* sound) {
    // Checks mayUse() before the payment, so the player is not asked to pay for an item that is
    // refused now. The cost is captured at this point, before any confirmation.
    if (mayUse(itemId)) whenAffordable(itemId, atAnyTime([=, item = ItemData::costOf(itemId)] { sendUse(item, done, sound); }));
}

void ItemBuyNotUse(int itemId, Done done, const char* sound) {
    // Gold, stock, toast and sound wait for the answer, so a purchase that fails changes none of
    // them here.
    auto book = [=](const msg::BuyUseItemResp&) {
        UserData::increaseGold(-getItem(itemId).price);
        ItemData::increaseItemByType(itemId, 1);
        tellPurchase(getItem(itemId), 1);
        AudioProxy::playEffect(sound);
    };
    confirmPayment(getItem(itemId).price, atAnyTime([=] { send({itemId}, false, book, done); }));
}

void confirmPayment(int64_t price, ExpiringCallback<> pay) {
    // Ends here if the gold does not suffice, and `pay` is not called.
    if (!ensureGold(price)) return;
    // Asks only if the player has this setting on and the price reaches the limit: with a limit of
    // 100, a price of 100 asks and 99 does not. The gold can drop while the dialog is open, so the
    // confirmation also expires once it no longer covers the price.
    if (SetHelper::isPayTipOn() && price >= constant(rules::Constant::goldProtect))
        commonDialog(GetLanByKey("提示"), GetLanByKey("您确认支付么?"),
                     Expiring([price, pay] { return price <= UserData::getGold() && pay.isValid(); }, pay));
    else pay();
}

void whenAffordable(int itemId, ExpiringCallback<> spend) {
    // A single owned item is enough to go on without any payment; otherwise the price of one is
    // due.
    if (ItemData::getItemNumber(itemId) > 0) spend();
    else confirmPayment(getItem(itemId).price, std::move(spend));
}

}  // namespace ItemRequest
