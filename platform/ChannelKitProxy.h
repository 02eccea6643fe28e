// The software of the store that this copy of the game comes from: its login and payments, and how the game is called there. Its
// login is asked for on Android alone; the names are known everywhere. A stand-in answers as the store of a phone would.
#pragma once

#include <functional>
#include <map>
#include <string>

namespace platform {

namespace ChannelKitProxy {

// What a store tells: how something went, such as "loginSuccess", and after a login who has come.
struct Event {
    std::string name;
    std::string userId{}, userName{}, token{};
    std::string cpOrderID{};  // of a payment
};
using Handler = std::function<void(const Event&)>;
enum Notifier { INIT, LOGIN, LOGOUT, PAY, EXIT };
void setNotifier(Notifier notifier, Handler handler);  // in place of the former one

void init();
void login();
void logout();
void exit();
bool channelHasExitDialog();
// Asks for "login", "logout" or "exit"; the handler hears how it goes, or "Nonsupport".
void sdkInterface(const std::string& request, Handler handler);

using Record = std::map<std::string, std::string>;
void pay(const Record& order, const Record& role);

std::string channelName();  // names the row of rules::definition
int channelType();

}  // namespace ChannelKitProxy

}  // namespace platform
