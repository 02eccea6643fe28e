// Whether an open page or dialog says what is so now: another one like it, opened beside it at the same moment, says the same.
#pragma once

#include <functional>
#include <map>
#include <string>

class Screen;

namespace FreshCopy {

// Where they differ, and what each says there. `settle` lets all answers come.
using Differences = std::map<std::string, std::string>;
Differences differences(Screen& screen, const std::function<void()>& settle);

// Whether a difference comes from what the player has made different in that part of the page before, such as another tab.
bool isChosen(const std::string& place, const Differences& before);

Screen* newest(Screen* page);  // what can be copied: the page, or what has been put into it; nullptr for nothing

}  // namespace FreshCopy
