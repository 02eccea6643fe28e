#include <nlohmann/json.hpp>

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/SetHelper.h"
#include "game/Data/AccountFile.h"
#include "game/Data/UserData.h"
#include "game/Data/UserDevice.h"
#include "game/GoldMine/GoldMineHelper.h"
#include "game/GoldMine/PlatformData.h"
#include "game/Loading/LoginPanel.h"
#include "game/Loading/LoginRequest.h"
#include "platform/ChannelKitProxy.h"
#include "platform/Phone.h"

namespace Phone = platform::Phone;
namespace Store = platform::ChannelKitProxy;

namespace PhoneLogin {

namespace {

std::string name;

void setDisplayName(const std::string& user, int serverId) {
    name = user;
    if (!LoginRequest::hasChosen()) AccountFile::write({{"displayName", user}});
    if (serverId) AccountFile::setServerIdOf(user, serverId);
}

void restartGame() {
    if (Phone::kind() == Phone::android) return Phone::call(UserData::changePackageName("Vosk") + ".restartGame", {});
    commonDialog3(GetLanByKey("提示"), GetLanByKey("请重新登录游戏"), atAnyTime([] { Phone::call("exitGame", {}); }));
}

// Restarts the game with the phone's account, which may have changed.
void accountChanged() {
    LoginRequest::setChosen(false);
    AccountFile::setCity(false);
    restartGame();
}

// Logs in with the account that the player has chosen or, without one, with the phone's. Links the phone's social accounts to a
// chosen account only if `linked` is a number: earlier versions saved a linked account in this way.
void enter(const std::string& userId, const std::string& token, const std::vector<Phone::SocialAccount>& bound = {}) {
    auto link = [bound] {
        auto own = bound;
        std::erase_if(own, [](const auto& account) { return AccountFile::isLinkOfAnother(account.socialIdentifier); });
        if (!own.empty()) PlatformData::savePlatformInfo(own);
    };
    if (!LoginRequest::hasChosen()) LoginRequest::sdkLogin(userId, token, name, link);
    else LoginRequest::loginAgain(AccountFile::getNumber("linked") ? link : LoginRequest::Done());
}

// --- iPhones

void upgraded(const Phone::Account& account) {
    UserData::closeAllPanel();
    PlatformData::savePlatformInfo(account.bindArray);
    auto tell = [] { commonDialog2(GetLanByKey("提示"), GetLanByKey("升级成功")); };
    const std::string socialId = PlatformData::getBindPlatformSocialId();
    if (socialId.empty()) return tell();
    AccountFile::setLink(socialId);
    SetHelper::setFacebookShow(true);
    GoldMineHelper::bindPlatform(atAnyTime(tell));
}

void askPhone(const std::string& request, bool restart, int serverId) {
    Phone::login(request, [=](const std::string& failure, const Phone::Account& account) {
        if (!failure.empty()) {
            if (request == "guestLoginGame") return restartGame();
            if (!restart) LoginRequest::failed();
            return;
        }
        if (request == "guestUpgrade") return upgraded(account);  // the account stays the same
        setDisplayName(account.nickName, serverId);
        if (restart) return accountChanged();
        enter(account.userId, account.accessToken, account.bindArray);
    });
}

// --- Android phones

void askStore(const std::string& request, bool restart, int serverId) {
    // A second login event means that the player has changed the account in the store's own windows.
    auto known = std::make_shared<bool>(false);
    Store::sdkInterface(request, [=](const Store::Event& event) {
        if (event.name == "loginSuccess") {
            bool again = std::exchange(*known, true);
            setDisplayName(event.userName, serverId);
            if (restart || again) return accountChanged();
            enter(event.userId, event.token);
        } else if (event.name == "loginCancel" || event.name == "loginFailed" || event.name == "logoutSuccess") {
            Store::login();  // repeats until the login succeeds
        } else if (event.name == "Nonsupport") {
            commonDialog2(GetLanByKey("提示"), GetLanByKey("平台不支持此功能"));
        }
    });
}

}  // namespace

void channelKitInterface(const std::string& request, bool restart, int serverId) {
    // Without an account on the phone, the saved one logs in if its password is known; if not, the player decides.
    if (!Phone::hasAccount() && !AccountFile::getText("password").empty()) LoginRequest::setChosen(true);
    else if (!Phone::hasAccount() && !restart && AccountFile::isUsed()) return LoginRequest::stranded();
    (Phone::kind() == Phone::android ? askStore : askPhone)(request, restart, serverId);
}
void JavaCallScriptRelogin() { channelKitInterface("guestLoginGame", true); }
std::string displayName() { return name; }

}  // namespace PhoneLogin

void LoginAndroidPanel::registerLoginDialog() {
    // The store calls this when it is ready or has failed to start.
    Store::setNotifier(Store::INIT, whileOpen([this](const Store::Event& event) {
                           if (event.name == "success") PhoneLogin::channelKitInterface("login", false);
                           else onLoginFailed();
                       }));
    Store::init();
}
