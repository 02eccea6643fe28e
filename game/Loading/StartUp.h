// What is set up while the game starts: a little before its first picture, and again when an update has brought newer files;
// everything else one piece a frame, behind the progress bar.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace StartUp {

using Step = std::function<void()>;

// The language is that of the player's phone unless he has named one.
void open(const std::string& language);
void reloadScriptFiles();

std::vector<Step> scriptFiles();  // all tables
std::vector<Step> resources();    // figures and pictures

}  // namespace StartUp
