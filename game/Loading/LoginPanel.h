// The logins of the three kinds of phone. iPhones and Android phones know their user themselves; on a desktop he says who he is,
// or simply begins.
#pragma once

#include "game/Loading/LoginBasePanel.h"

class LoginPanel : public LoginBasePanel {
 public:
    void registerLoginDialog() override;

    enum Status { NORMAL = 1, BIND_EMAIL, CHANGE_PLAYER };  // no account, one without an e-mail address, one with it
    static Status getStatus();
    void setDialogInfo();

 private:
    void onLoginFailed() override;
    void startGame();
    void showWay(bool open);
    void openAccountDialog();
};

class LoginAndroidPanel : public LoginBasePanel {
 public:
    bool logsInWhileLoading() const override { return true; }
    void registerLoginDialog() override;
};

// The phone's own account: for the login at the start, and for those who exchange or upgrade it while they play.
namespace PhoneLogin {
void channelKitInterface(const std::string& request, bool restart, int serverId = 0);
std::string displayName();  // under which the phone knows its user
}  // namespace PhoneLogin
