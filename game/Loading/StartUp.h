// What the game loads at its start. Updated files, texts and the log are set up before the first picture, and again after an
// update; tables and large pictures are loaded step by step behind the progress bar.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace StartUp {

using Step = std::function<void()>;

// `language`: empty for the phone's.
void open(const std::string& language);
void reloadScriptFiles();

std::vector<Step> scriptFiles();  // tables
std::vector<Step> resources();    // figures, pictures and layouts

}  // namespace StartUp
