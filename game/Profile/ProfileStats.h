// Figures under headings, as the statistics of players and alliances are shown.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/TableView.h"

struct ProfileStat {
    std::string label;
    std::string value{};                  // none: a heading
    std::function<std::string()> live{};  // in place of `value`
};

void showStats(engine::TableView& list, std::vector<ProfileStat> stats);
void refreshStats(engine::TableView& list, const std::vector<ProfileStat>& stats);  // the live ones

std::string placeText(int64_t place);                                   // in a ranking, as the server counts it
std::string statisticText(const std::string& property, int64_t point);  // a number, or a time

// What the server says of a property; of several entries the last counts.
template <class Entries>
int64_t pointOf(const Entries& entries, const std::string& property, int64_t fallback = 0) {
    for (const auto& entry : entries)
        if (entry.property() == property) fallback = entry.point();
    return fallback;
}
