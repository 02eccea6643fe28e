/*
 * Sends the results of login, logout, payment and the like to one handler per notifier, and drops
 * them if none is set. `init`, `logout` and `exit` report success within the call itself, so their
 * handlers must be set before.
 */
#include "platform/ChannelKitProxy.h"

#include <utility>

#include "platform/Phone.h"

namespace platform::ChannelKitProxy {

namespace {

std::map<Notifier, Handler> handlers;

void tell(Notifier notifier, const Event& event) {
    if (Handler handler = handlers[notifier]) handler(event);  // called on a copy, since it may replace itself
}

}  // namespace

void setNotifier(Notifier notifier, Handler handler) { handlers[notifier] = std::move(handler); }

void init() { tell(INIT, {"success"}); }
void login() {
    Phone::login("login", [](const std::string& failure, const Phone::Account& account) {
        // A failure text that ends with `Cancel` becomes `loginCancel`; any other becomes
        // `loginFailed`.
        if (failure.empty()) tell(LOGIN, {"loginSuccess", account.userId, account.nickName, account.accessToken});
        else tell(LOGIN, {failure.ends_with("Cancel") ? "loginCancel" : "loginFailed"});
    });
}
void logout() { tell(LOGOUT, {"logoutSuccess"}); }
void exit() { tell(EXIT, {"exitSuccess"}); }
bool channelHasExitDialog() { return false; }

void sdkInterface(const std::string& request, Handler handler) {
    if (request != "login" && request != "logout" && request != "exit") return handler({"Nonsupport"});
    // Replaces all three handlers whatever the request, and they stay in place after it. This has
    // to come first, because logout and exit answer at once.
    for (Notifier notifier : {LOGIN, LOGOUT, EXIT}) setNotifier(notifier, handler);
    if (request == "login") login();
    if (request == "logout") logout();
    if (request == "exit") exit();
}

void pay(const Record& order, const Record&) {
    Phone::call("pay", {order.begin(), order.end()});
    // The order needs all four fields, since `at` has no fallback for a missing one.
    AppStore::Payment payment{order.at("cpOrderID"), order.at("goodsName"), order.at("amount"), order.at("callbackUrl")};
    // The order number is kept for the event, so that the handler can tell which payment has
    // ended.
    AppStore::pay(
        payment, [number = payment.orderNumber](const std::string& result) { tell(PAY, {.name = result, .cpOrderID = number}); });
}

std::string channelName() { return Phone::kind() == Phone::android ? "android_global" : "ios_global_64"; }
int channelType() { return 1; }

}  // namespace platform::ChannelKitProxy
