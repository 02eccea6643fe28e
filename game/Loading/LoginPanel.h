// The logins on iPhones, Android phones and desktops. A phone usually provides the account; on a desktop, the player logs in by
// email address or begins without one.
#pragma once

#include "game/Loading/LoginBasePanel.h"

class LoginPanel : public LoginBasePanel {
 public:
    explicit LoginPanel(bool asks) : asks(asks) {}  // `asks`: waits until the player taps the start button
    void registerLoginDialog() override;

    // No account; an account without an email address; an account with one.
    enum Status { NORMAL = 1, BIND_EMAIL, CHANGE_PLAYER };
    static Status getStatus();
    void setDialogInfo();

 private:
    void onLoginFailed() override;
    void logIn() override;
    void askForPassword() override;
    void showLogin(bool open);
    void openAccountDialog();
    void openLoginDialog(const std::string& email = {});

    const bool asks;
};

class LoginAndroidPanel : public LoginBasePanel {
 public:
    bool logsInWhileLoading() const override { return true; }
    void registerLoginDialog() override;
};

// The login on phones: at the start, and when the player changes or upgrades the account during the game.
namespace PhoneLogin {
void channelKitInterface(const std::string& request, bool restart, int serverId = 0);
void JavaCallScriptRelogin();  // called by the Android app when the player has to log in again
std::string displayName();     // the name of the phone's account
}  // namespace PhoneLogin
