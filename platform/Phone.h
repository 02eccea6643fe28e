// Stand-ins for the native functions of an iPhone, an Android phone and a desktop, such as dialogs, login and app store.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "platform/AppStore.h"

namespace platform::Phone {

enum Kind { ios, android, desktop };
Kind kind();
void setKind(Kind kind);

// The user's language and country, such as "de" and "AT".
struct Locale {
    std::string language, country;
};
Locale locale();
void setLocale(Locale locale);  // overrides the locale of the system

// `call` runs a native method, whose name may begin with its class on Android. A listener given to `onCall` replaces the log.
using Arguments = std::vector<std::pair<std::string, std::string>>;
void call(const std::string& method, const Arguments& arguments);
void onCall(std::function<void(const std::string& method, const Arguments& arguments)> listener);

// --- events of the phone, such as "enterBackground", or "onBack" for its back key
void onEvent(std::function<void(const std::string& event)> listener);
void tell(const std::string& event);

// --- the account of the phone's user
struct SocialAccount {
    std::string tpName, socialIdentifier;  // the social network, and the user's id there
};
struct Account {
    std::string userId, accessToken, nickName;
    std::vector<SocialAccount> bindArray{};  // "guestUpgrade" adds one
};
bool hasAccount();  // false: the next login creates one
using LoginAnswer = std::function<void(const std::string& failure, const Account& account)>;
void login(const std::string& method, LoginAnswer answer);  // "login", "loginGuest", "guestUpgrade" or "guestLoginGame"
void refuseLogin(std::string failure);                      // makes the next login or social request fail, for tests

// `method`: "getFriendList" or "FBInviteFriend", whose stand-in invites all friends. `people` is a JSON list of objects with an
// `id`, fetched from `address`. A desktop never answers.
using SocialAnswer = std::function<void(const std::string& failure, const std::string& people)>;
void askSocialNetwork(const std::string& method, const Arguments& arguments, const std::string& address, SocialAnswer answer);

// --- dialogs and actions of a phone, which the stand-ins leave to the game's window
struct Dialog {
    std::string title, message, ok, cancel;  // without `cancel`, there is one button
    std::function<void()> confirmed;
};
struct Window {
    std::function<void(const Dialog&)> show;
    std::function<void()> restart, quit;
    std::function<void(const std::string& address)> browse;
};
void setWindow(Window window);

// Opens an `https` page or a page of an app store. Any other address is refused, since it may come from a server.
void browse(const std::string& address);

// Asks the app store for prices by product id, as texts for the buyer. A desktop has no store, and never answers.
void getProductInfo(const std::map<std::string, double>& products,
                    std::function<void(const std::map<std::string, std::string>&)> answer);

void IOSpurchase(const std::string& productId, const AppStore::Payment& payment, AppStore::Outcome outcome);

}  // namespace platform::Phone
