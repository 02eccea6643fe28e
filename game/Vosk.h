// The client as a whole: opens the stage, logs in, and shows the city.
#pragma once

#include <cstdint>
#include <string>

#include "engine/Stage.h"

namespace Vosk {

struct Options {
    engine::Stage::Window window;
    std::string assets;                  // the project's folder
    std::string data;                    // the folder of what the device keeps; without it, nothing outlives the process
    std::string language = "En";         // En, De, Ru, Chn or Cht; empty: that of the phone
    std::string host = "127.0.0.1";      // empty: the developer chooses
    int port = 2888;
    int64_t userId = 0;                  // 0: a new player
};

// What it takes to show a layout: tables, texts and letters from the project's folder, in a language.
void findAssets(const std::string& project);
bool speak(const std::string& language);

bool start(const Options& options);      // false when there is nothing to draw on
void stop();

}  // namespace Vosk
