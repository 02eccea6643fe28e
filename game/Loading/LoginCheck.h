// Takes the game from its loading screen to the city: are the servers open, is there a newer version, then everything that has to
// be loaded, piece by piece, and the login. It tells the screen how far it is, and dies with it.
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
    void start();  // also once more, wherever it has ended

    // What a version of the store means for the installed one.
    enum Kind { NO_UPDATE = 0, STORE_UPDATE = 2, HOT_UPDATE = 3 };
    static Kind checkStrongUpdate(const std::string& version, const std::string& installed);

 private:
    void hearServerStatus(bool reached, const std::string& body);
    void hearVersion(bool reached, const std::string& version);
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
