// The SDK of the store that sold the game: its login, its payments, and its own name. Only Android uses the login. This is a
// stand-in, which answers like the store of a phone.
#pragma once

#include <functional>
#include <map>
#include <string>

namespace platform {

namespace ChannelKitProxy {

// A result from the store, such as "loginSuccess". After a login, it has the user's data.
struct Event {
    std::string name;
    std::string userId{}, userName{}, token{};
    std::string cpOrderID{};  // of a payment
};
using Handler = std::function<void(const Event&)>;
enum Notifier { INIT, LOGIN, LOGOUT, PAY, EXIT };
void setNotifier(Notifier notifier, Handler handler);  // replaces the previous handler

void init();
void login();
void logout();
void exit();
bool channelHasExitDialog();
// Requests "login", "logout" or "exit". The handler gets the result, or "Nonsupport" for any other request.
void sdkInterface(const std::string& request, Handler handler);

using Record = std::map<std::string, std::string>;
void pay(const Record& order, const Record& role);

std::string channelName();  // the key of a row in rules::definition
int channelType();

}  // namespace ChannelKitProxy

}  // namespace platform
