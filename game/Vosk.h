// The client as a whole: opens the stage, and shows the splash, from which the game goes its way into the city.
#pragma once

#include <cstdint>
#include <string>

#include "engine/Stage.h"
#include "platform/Keyring.h"

namespace Vosk {

struct Options {
    engine::Stage::Window window;
    std::string assets;              // the project's folder
    std::string data;                // the folder of what the device keeps; without it, nothing outlives the process
    std::string language = "En";     // En, De, Ru, Chn or Cht; empty: that of the phone
    std::string host = "127.0.0.1";  // of the login server; empty: the developer chooses
    int port = 0;                    // where one server of this machine stands in for all services; 0: where the tables find them
    platform::Keyring keyring{};     // has the key to what the player types, if there is one

    // A player who is logged in already. With one, there is neither splash nor loading screen, and the city comes at once.
    int64_t userId = 0;
    std::string gameToken{};
};

// What it takes to show a layout: tables, texts and letters from the project's folder, in a language.
void findAssets(const std::string& project);
bool setLanguage(const std::string& language);

void openDevice(const Options& options);  // reads what the device has kept
bool start(const Options& options);       // false when its assets are not there, or nothing to draw on
void toLogin();                           // the player wants to be somebody else, or has to log in anew
void stop();

}  // namespace Vosk
