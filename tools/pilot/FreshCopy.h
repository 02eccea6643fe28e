// Finds outdated pages: opens a second copy of a page or dialog outside of the window, and compares the texts of both.
#pragma once

#include <functional>
#include <map>
#include <string>

class Screen;

namespace FreshCopy {

using Differences = std::map<std::string, std::string>;  // both texts, by the place where they differ
// Compares the screen with a new copy. `settle` must wait for all answers of the server.
Differences differences(Screen& screen, const std::function<void()>& settle);

// Whether `before` has a difference in the same part of the page as `place`. What differs both before and after a command is the
// player's choice, such as another tab, and no fault.
bool isChosen(const std::string& place, const Differences& before);

Screen* newest(Screen* page);  // the page, or the tab that it shows; nullptr if that cannot be copied

}  // namespace FreshCopy
