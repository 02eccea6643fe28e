// A row of the time list: a job or a march of the player, and what the player can do about it.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "rules/Jobs.h"

struct TimeItem {
    std::string key;  // identifies the row, such as "build"
    int icon = 0;     // one of rules::TIME_LIST_ICON
    std::string name;
    std::optional<rules::TimeLeft> left;  // nullopt: waits for other players
    std::string actionText{};             // empty: no button
    std::string actionPicture{};
    std::function<void()> action{};
    int job = 0;               // one of rules::BlockStateConfig; 0: a march
    std::string barPicture{};  // for jobs: progress bar in the colour of the button
};

// Returns the running jobs, the construction first.
std::vector<TimeItem> getJobItems();
