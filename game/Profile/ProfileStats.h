// Statistics under headings, for players and alliances.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/TableView.h"

struct ProfileStat {
    std::string label;
    std::string value{};                  // empty for headings, and if there is a `live`
    std::function<std::string()> live{};  // replaces `value`
};

void showStats(engine::TableView& list, std::vector<ProfileStat> stats);
void refreshStats(engine::TableView& list, const std::vector<ProfileStat>& stats);  // updates the `live` values

std::string placeText(int64_t place);                                   // `place` counts from 0, as the server does
std::string statisticText(const std::string& property, int64_t point);  // formats a number or a duration

// If there are several entries for a property, the last one counts.
template <class Entries>
int64_t pointOf(const Entries& entries, const std::string& property, int64_t fallback = 0) {
    for (const auto& entry : entries)
        if (entry.property() == property) fallback = entry.point();
    return fallback;
}
