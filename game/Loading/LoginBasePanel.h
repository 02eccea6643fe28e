// The loading screen: a picture, the progress of the start, hints for the player, and a button to retry a failed step. Derived
// classes add the login for each kind of device.
#pragma once

#include <memory>

#include "engine/Sprite.h"
#include "game/Core/Frame/Screen.h"

class LoginCheck;

class LoginBasePanel : public Screen {
 public:
    LoginBasePanel();
    ~LoginBasePanel() override;

    // Whether the login begins while resources are still loading.
    virtual bool logsInWhileLoading() const { return false; }
    virtual void registerLoginDialog() = 0;  // called when the login can begin

    // --- progress of the start
    void onStart(float fraction);
    void onCheckServerStatus(bool reached, int status, float fraction, std::string message);
    void onCheckServerInit(bool connected);
    void onCheckStrongUpdate(bool reached);
    void onCheckHotUpdate(const std::string& version);
    void onProgress(float fraction, const std::string& text);
    void onSyncGameData(bool well);
    void offerRetry(std::function<void()> again);

    template <class F>
    auto whileShown(F function) {
        return whileOpen(std::move(function));
    }

 protected:
    void setup() override;
    virtual void onLoginFailed();  // lets the player try again
    virtual void logIn();
    virtual void askForPassword();

 private:
    void onStranded();
    void say(const std::string& text);
    void showHint();

    engine::ProgressBar* progressBar = nullptr;
    std::unique_ptr<LoginCheck> check;
    int hint = 0;
    bool isStranded = false;  // the saved account cannot log in
};
