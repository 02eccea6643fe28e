// A titled block of stats, one a line, as overviews and lists of buffs show them. It stands on paper or on a page.
//
//     addStatLines(node("list").inside(), GetLanByKey("资源区"), {{name, "12"}});
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Label.h"
#include "rules/Buffs.h"

struct StatLine {
    std::string caption, value;
    std::string outlet{};  // names the label of the value
    bool operator==(const StatLine&) const = default;
};
void addStatLines(engine::Node& column, const std::string& title, const std::vector<StatLine>& stats);

// Writes a stat in green if it says that the player has or gains something. "0" and "Not active" are gray-brown.
void showStatValue(engine::Label& label, const std::string& value);

// The lines that a table has for one of its sections. The value of line 12 is the outlet `line12`.
using StatOf = std::function<std::string(const rules::InforLine&)>;
std::vector<StatLine> getStatLines(const rules::Table<rules::InforLine>& lines, int tabId, const StatOf& valueOf);
