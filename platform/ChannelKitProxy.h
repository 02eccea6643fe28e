// Stand-in for the SDK of the store that sold the game: its login and payments, which only Android uses, and its name.
#pragma once

#include <functional>
#include <map>
#include <string>

namespace platform {

namespace ChannelKitProxy {

// A result. All fields but `name` are only for a login or a payment.
struct Event {
    std::string name;  // such as "loginSuccess"
    std::string userId{}, userName{}, token{};
    std::string cpOrderID{};  // the order number of a payment
};
using Handler = std::function<void(const Event&)>;
enum Notifier { INIT, LOGIN, LOGOUT, PAY, EXIT };
void setNotifier(Notifier notifier, Handler handler);  // replaces the previous handler

void init();
void login();
void logout();
void exit();
bool channelHasExitDialog();
// Requests "login", "logout" or "exit". The handler gets the result, or "Nonsupport".
void sdkInterface(const std::string& request, Handler handler);

using Record = std::map<std::string, std::string>;
void pay(const Record& order, const Record& role);

std::string channelName();  // the key of a row in rules::definition
int channelType();

}  // namespace ChannelKitProxy

}  // namespace platform
