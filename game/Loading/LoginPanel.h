// The logins of the three kinds of phone. iPhones and Android phones know their user themselves; on a desktop he says who he is,
// or simply begins.
#pragma once

#include "game/Loading/LoginBasePanel.h"

class LoginPanel : public LoginBasePanel {
 public:
    explicit LoginPanel(bool asks) : asks(asks) {}  // whether it waits until the player says who he is
    void registerLoginDialog() override;

    enum Status { NORMAL = 1, BIND_EMAIL, CHANGE_PLAYER };  // no account, one without an e-mail address, one with it
    static Status getStatus();
    void setDialogInfo();

 private:
    void onLoginFailed() override;
    void logIn() override;
    void askForPassword() override;
    void showWay(bool open);
    void openAccountDialog();
    void openLoginDialog(const std::string& email = {});

    const bool asks;
};

class LoginAndroidPanel : public LoginBasePanel {
 public:
    bool logsInWhileLoading() const override { return true; }
    void registerLoginDialog() override;
};

// The phone's own account: for the login at the start, and for those who exchange or upgrade it while they play.
namespace PhoneLogin {
void channelKitInterface(const std::string& request, bool restart, int serverId = 0);
void JavaCallScriptRelogin();  // the Android host wants the player to log in anew
std::string displayName();     // under which the phone knows its user
}  // namespace PhoneLogin
