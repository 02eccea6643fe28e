// The loading screen: a picture of the city, how far the game is, a hint for the player, and a button to try again wherever the
// way into the game has ended. Those made on it add the login of each kind of phone.
#pragma once

#include <memory>

#include "engine/Sprite.h"
#include "game/Core/Frame/Screen.h"

class LoginCheck;

class LoginBasePanel : public Screen {
 public:
    LoginBasePanel();
    ~LoginBasePanel() override;

    // Logs in at the very start already, while the rest is still being loaded.
    virtual bool logsInWhileLoading() const { return false; }
    virtual void registerLoginDialog() = 0;  // the login may begin

    // --- how far the start is; see LoginCheck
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
    virtual void onLoginFailed();  // the player knows why
    virtual void logIn();          // once more
    virtual void askForPassword();

 private:
    void onStranded();
    void say(const std::string& text);
    void showHint();

    engine::ProgressBar* progressBar = nullptr;
    std::unique_ptr<LoginCheck> check;
    int hint = 0;
    bool isStranded = false;  // by the account file nobody comes in
};
