/*
 * Lets the player start with the saved account, log in with another or bind an email address. If
 * `asks` is false, it sets up no buttons for this: `registerLoginDialog` logs in at once, and the
 * base class handles failures. Otherwise, `showLogin` switches between the buttons and the
 * progress, and a failed login brings the buttons back. What the player is offered follows from
 * `getStatus`, which reads the account file anew at each call.
 */
#include "game/Loading/LoginPanel.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/SystemDialog.h"
#include "game/Data/AccountFile.h"
#include "game/Loading/LoginRequest.h"
#include "game/Loading/LoginTipDialog.h"
#include "platform/Phone.h"

using engine::Button, engine::Label;

void LoginPanel::registerLoginDialog() {
    if (!asks) return PhoneLogin::channelKitInterface("loginGuest", false);
    node<Button>("startGameBtn").onClick([this] { logIn(); });
    node<Button>("accountBtn").onClick([this] { openAccountDialog(); });
    fill(LoginRequest::connectionLost, [] { systemDialog(GetLanByKey("连接服务器失败")); });
    showLogin(true);
    // An address without its password cannot log in, so the dialog opens at once for this address.
    if (getStatus() == CHANGE_PLAYER && AccountFile::getText("password").empty()) askForPassword();
}

// Shows the buttons for the login if `open`, else its progress.
void LoginPanel::showLogin(bool open) {
    node("startGameNode").setVisible(open);
    node("loadingProgressNode").setVisible(!open);
    open ? setDialogInfo() : onSyncGameData(true);
}

LoginPanel::Status LoginPanel::getStatus() {
    // The email address decides first: with it, id and name do not matter. An id such as 57 alone
    // gives `BIND_EMAIL`.
    if (!AccountFile::getText("email").empty()) return CHANGE_PLAYER;
    return AccountFile::getUserId() || !AccountFile::getText("displayName").empty() ? BIND_EMAIL : NORMAL;
}

void LoginPanel::setDialogInfo() {
    auto show = [this](const std::string& account, const std::string& tip) {
        node<Label>("accountLabel").setText(account);
        node<Label>("tipLabel").setText(tip);
    };
    switch (getStatus()) {
        case NORMAL:
            return show(GetLanByKey("点击注册账号或直接开始游戏"), GetLanByKey("点击注册账号"));
        case BIND_EMAIL: {
            std::string name = AccountFile::getText("displayName");  // some account services return none
            // `BIND_EMAIL` without a name means that there is an id, so the label shows a number
            // such as 57.
            return show(name.empty() ? std::to_string(AccountFile::getUserId()) : name, GetLanByKey("点击绑定"));
        }
        case CHANGE_PLAYER:
            return show(AccountFile::getText("email"), GetLanByKey("点击切换账号"));
    }
}

void LoginPanel::logIn() {
    // The base version calls `registerLoginDialog`, which with `asks` would show the buttons again
    // instead of logging in.
    if (!asks) return LoginBasePanel::logIn();
    showLogin(false);
    auto phone = platform::Phone::kind();
    if (phone == platform::Phone::desktop) LoginRequest::loginAgain();
    else PhoneLogin::channelKitInterface(phone == platform::Phone::ios ? "loginGuest" : "login", false);
}

void LoginPanel::onLoginFailed() {
    if (!asks) return LoginBasePanel::onLoginFailed();
    showLogin(true);
    if (auto* dialog = Screen::named("LoginTipDialog")) static_cast<LoginTipDialog*>(dialog)->allowRetry();
}

void LoginPanel::askForPassword() {
    if (asks) openLoginDialog(AccountFile::getText("email"));
    else LoginBasePanel::askForPassword();
}

void LoginPanel::openLoginDialog(const std::string& email) {
    auto changed = whileOpen([this](bool entering) { showLogin(!entering); });
    UIViewLayer::open<LoginTipDialog>(getStatus(), changed, email);
}

void LoginPanel::openAccountDialog() {
    auto open = whileOpen([this] { openLoginDialog(); });
    // Only an account without an address could be lost, so the others skip the warning.
    if (getStatus() != BIND_EMAIL) return open();
    commonDialog(GetLanByKey("提示"), GetLanByKey("如果不绑定账号就用其他账号登录,当前临时账号会丢失."), open);
}
