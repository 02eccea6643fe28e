// Leads from the loading screen to the city: checks the servers' status and the newest version, updates the game, loads tables
// and pictures, and waits for the login.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/Core/ScheduleController.h"
#include "platform/AssetManager.h"

class LoginBasePanel;

class LoginCheck {
 public:
    explicit LoginCheck(LoginBasePanel& panel);
    void start();  // also starts over after a failed step

    enum Kind { NO_UPDATE = 0, STORE_UPDATE = 2, HOT_UPDATE = 3 };
    // Returns the kind of update from version `installed` to the newest one, `version`.
    static Kind checkStrongUpdate(const std::string& version, const std::string& installed);

 private:
    void onServerStatus(bool reached, const std::string& body);
    void onVersion(bool reached, const std::string& version);
    void askForStoreUpdate();
    void update(const std::string& version);
    void preForLoad();
    void loadSome();
    void loadNext();
    void goOn();
    void stop();

    LoginBasePanel& panel;
    platform::AssetManager assets;
    Timers timers;
    std::vector<std::function<void()>> steps;
    size_t done = 0, scripts = 0;
    float loadingPercentage = 0, loadingPace = 0;
    bool finishLoadResource = false, syncGameTimeSuccess = false;
};
