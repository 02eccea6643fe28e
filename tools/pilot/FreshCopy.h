// Finds pages and dialogs that show outdated data. Opens a second copy of the page outside of the window, and compares the texts
// of both.
#pragma once

#include <functional>
#include <map>
#include <string>

class Screen;

namespace FreshCopy {

using Differences = std::map<std::string, std::string>;  // path of a node -> its texts on the page and on the copy
// Compares the screen with a new copy of it. `settle` must wait until the server has answered all requests.
Differences differences(Screen& screen, const std::function<void()>& settle);

// Returns true if `before` contains a difference near `place`. If the page differed there before a command, too, this is no
// fault: the player has changed the page, for example by selecting another tab.
bool isChosen(const std::string& place, const Differences& before);

// Returns the screen to compare: the page or, on the alliance page, the open tab. Returns nullptr if it cannot be compared.
Screen* newest(Screen* page);

}  // namespace FreshCopy
