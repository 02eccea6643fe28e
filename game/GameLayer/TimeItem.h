// A row of the time list: something of the player's that takes its time, and what he can do about it.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "rules/Jobs.h"

struct TimeItem {
    std::string key;  // names the row as long as it stands, such as "build"
    int icon = 0;     // one of rules::TIME_LIST_ICON
    std::string name;
    std::optional<rules::TimeLeft> left;  // none: waits for others
    std::string actionText{};             // empty: there is nothing to do
    std::string actionPicture{};
    std::function<void()> action{};
    int job = 0;               // one of rules::BlockStateConfig; 0: a march
    std::string barPicture{};  // of a job, in the colour of its action
};

// The running jobs, the construction first.
std::vector<TimeItem> getJobItems();
