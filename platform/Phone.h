// The phone around the game: what only it can do is asked of it here. These stand-ins, for an iPhone, an Android phone and a
// desktop, write down what they were asked and answer as a phone would.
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

// What the phone speaks, and where: "de", "AT".
struct Locale {
    std::string language, country;
};
Locale locale();
void setLocale(Locale locale);  // instead of the user's own

// A method of the phone with its named arguments. On Android, `method` begins with the class.
using Arguments = std::vector<std::pair<std::string, std::string>>;
void call(const std::string& method, const Arguments& arguments);
void onCall(std::function<void(const std::string& method, const Arguments& arguments)> listener);  // instead of the log

// --- what comes from the phone: "enterBackground", "enterForeground", and "onBack" for its back key
void onEvent(std::function<void(const std::string& event)> listener);
void tell(const std::string& event);

// --- the account by which the phone itself knows its user
struct SocialAccount {
    std::string tpName, socialIdentifier;  // the network, and who he is there
};
struct Account {
    std::string userId, accessToken, nickName;
    std::vector<SocialAccount> bindArray{};  // "guestUpgrade" binds one
};
bool hasAccount();  // or will make one at the next login
using LoginAnswer = std::function<void(const std::string& failure, const Account& account)>;
void login(const std::string& method, LoginAnswer answer);  // one of "loginGuest", "guestUpgrade" and "guestLoginGame"
void refuseLogin(std::string failure);                      // the next one, or the next question to the social network

// "getFriendList" and "FBInviteFriend", whose stand-in invites all friends. `people` is a JSON list of objects with an `id`,
// which the network tells at `address`. A desktop never answers.
using SocialAnswer = std::function<void(const std::string& failure, const std::string& people)>;
void askSocialNetwork(const std::string& method, const Arguments& arguments, const std::string& address, SocialAnswer answer);

// --- what the phone draws and does itself, and its stand-ins leave to the game's window
struct Dialog {
    std::string title, message, ok, cancel;  // without `cancel` there is nothing to choose
    std::function<void()> confirmed;
};
struct Window {
    std::function<void(const Dialog&)> show;
    std::function<void()> restart, quit;  // the app
    std::function<void(const std::string& address)> browse;
};
void setWindow(Window window);

// Shows a page of the web or of an app store outside of the game. Any other address is refused, since a server may have named it.
void browse(const std::string& address);

// Asks the app store what it takes for its products, by id. The answer is a price as the buyer reads it; without a store there is
// none.
void getProductInfo(const std::map<std::string, double>& products,
                    std::function<void(const std::map<std::string, std::string>&)> answer);

// Lets the user of an iPhone pay for a product of its app store.
void IOSpurchase(const std::string& productId, const AppStore::Payment& payment, AppStore::Outcome outcome);

}  // namespace platform::Phone
