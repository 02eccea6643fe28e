// Starts and stops the client: opens the saved data and the window, connects the parts of the game, and shows the splash.
#pragma once

#include <cstdint>
#include <string>

#include "engine/Stage.h"
#include "platform/Keyring.h"

namespace Vosk {

struct Options {
    engine::Stage::Window window;
    std::string assets;              // the project folder, with `assets` and `build/assets`
    std::string data;                // the folder for saved data, such as the account; empty: nothing is saved
    std::string language = "En";     // En, De, Ru, Chn or Cht; empty: the phone's language
    std::string host = "127.0.0.1";  // empty: the developer chooses the login server; any other text is not used
    int port = 0;                    // of a local server that replaces all services; 0: the addresses in the tables
    platform::Keyring keyring{};     // has the key that encrypts typed passwords; may be empty

    // A player who is already logged in. If set, the city opens at once, without splash and loading screen.
    int64_t userId = 0;
    std::string gameToken{};
};

// These load all that a layout needs: tables, pictures, texts and fonts.
void findAssets(const std::string& project);
bool setLanguage(const std::string& language);  // false if it is unknown

void openDevice(const Options& options);  // reads the saved data; does nothing without `data`
bool start(const Options& options);       // false if the assets are missing or no window can be opened
void toLogin();                           // leaves the game, and shows the loading screen to log in again
void stop();

}  // namespace Vosk
