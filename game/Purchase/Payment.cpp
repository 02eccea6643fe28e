/*
 * Starts a payment through the phone's store or the channel's kit, and handles the result.
 * purchaseRequest files the callback under the order number, then opens the payment; whichever
 * platform is used, the result ends in onPaymentResult, which takes the callback out again and
 * runs it or shows a notice. The game server is told separately, by way of the callback address,
 * so a successful payment may still be unknown to it for a while.
 */
#include "game/Purchase/Payment.h"

#include "game/Configure/VDConfigHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/Data/UserDevice.h"
#include "platform/AppStore.h"
#include "platform/ChannelKitProxy.h"
#include "platform/Phone.h"
#include "proto/common.pb.h"
#include "rules/Kingdoms.h"
#include "rules/Products.h"

namespace ChannelKitProxy = platform::ChannelKitProxy;
namespace Phone = platform::Phone;

namespace {

constexpr double NOTICE_DELAY = 0.2;     // seconds; the store's own window closes first
constexpr int PLAIN_NAMES_CHANNEL = 10;  // accepts neither commas nor blanks in the names of goods

Loaded<std::map<std::string, std::function<void()>>> awaited;  // callbacks of the open orders, by order number
Loaded<Timers> timers;

// Shows a notice if the server has not heard of the payment after TIMEOUT.
void warnUnlessReported(const std::string& orderNumber) {
    constexpr double TIMEOUT = 5;
    timers->once(TIMEOUT, [orderNumber] {
        // Valid as long as the order is unreported. It is tested here once, when the time is over,
        // and then goes along with the notice, which is pointless after the report.
        Expiring unreported([orderNumber] { return !platform::AppStore::isReported(orderNumber); }, [] {});
        if (!unreported.isValid()) return;
        passingNotice(GetLanByKey("提示"), GetLanByKey("支付成功,但暂时无法连接服务器,恢复连接后您将收到商品"), unreported);
    });
}

void onPaymentResult(const std::string& orderNumber, const std::string& result) {
    // Takes the entry out of the map, so a second result for the same order finds nothing and the
    // callback runs only once. The callback now belongs to `order`, and may therefore file a new
    // order while it runs.
    auto order = awaited->extract(orderNumber);
    if (!order) return;
    if (result == "success") {
        warnUnlessReported(orderNumber);
        return order.mapped()();
    }
    // Stays as it is for any result other than the three known ones.
    std::string text = GetLanByKey("无效参数");
    if (result == "cancel") text = GetLanByKey("支付取消");
    if (result == "failed") text = GetLanByKey("支付失败");
    timers->once(NOTICE_DELAY, [text] { commonDialog2(GetLanByKey("提示"), text); });
}

std::string callbackUrl() {
    const auto& kingdom = rules::nationConfig.at(UserData::getUserPosition().d());
    return VDConfigHelper::address(kingdom.channelKitCallBack) + VDConfigHelper::channel().channelKitCallbackIndex;
}

const LoadFunction lateReports{LoadFunction::PURCHASES, [](auto&) { platform::AppStore::reportPayments(callbackUrl()); }, true};

void payOnAndroid(int productKey, const rules::Product& product, const std::string& orderNumber) {
    std::string name = GetLanByKey(product.productName), price = shortestNumber(product.price);
    // Works on the translated name: "Big Pack, Gold" becomes "BigPackGold".
    if (ChannelKitProxy::channelType() == PLAIN_NAMES_CHANNEL) std::erase_if(name, [](char c) { return c == ',' || c == ' '; });
    // This is a copy, so the text for players without an alliance goes to the kit but not into the
    // user data.
    auto role = UserData::getRole();
    if (role["partyName"].empty()) role["partyName"] = GetLanByKey("无联盟");
    // Set before pay, so that no result is missed. The order number is read from the event and not
    // captured, so a late result of an earlier order still finds its own callback.
    ChannelKitProxy::setNotifier(ChannelKitProxy::PAY, [](const auto& event) { onPaymentResult(event.cpOrderID, event.name); });
    ChannelKitProxy::pay({{"goodsID", std::to_string(productKey)},
                          {"goodsName", name},
                          {"goodsDesc", name},
                          {"quantifier", ""},
                          {"cpOrderID", orderNumber},
                          {"extrasParams", orderNumber},
                          {"price", price},
                          {"count", "1"},
                          {"amount", price},
                          {"callbackUrl", callbackUrl()}},
                         role);
}

void payOnIPhone(const rules::Product& product, const std::string& orderNumber) {
    // The result is a bare string here, so the handler has to bring the order number itself.
    Phone::IOSpurchase(product.productId,
                       {orderNumber, GetLanByKey(product.productName), shortestNumber(product.price), callbackUrl()},
                       [orderNumber](const std::string& result) { onPaymentResult(orderNumber, result); });
}

}  // namespace

void PurchaseHelper::purchaseRequest(int productKey, const std::string& orderNumber, std::function<void()> paid) {
    const auto* product = rules::getProduct(UserData::getProductTable(), productKey);
    // Leaves before the callback is filed, so no entry remains for an order that never started. An
    // unknown product gets the same notice as a desktop.
    if (!product || Phone::kind() == Phone::desktop) return commonDialog2(GetLanByKey("提示"), GetLanByKey("平台不支持此功能"));
    (*awaited)[orderNumber] = std::move(paid);
    // The callback must already be filed here, because a result for an order number that is not in
    // the map is ignored.
    if (Phone::kind() == Phone::android) payOnAndroid(productKey, *product, orderNumber);
    else payOnIPhone(*product, orderNumber);
}
