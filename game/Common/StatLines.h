// A titled block with one stat in each line, for overviews and lists of buffs.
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
    std::string outlet{};  // node name of the label that shows the value
    bool operator==(const StatLine&) const = default;
};
void addStatLines(engine::Node& column, const std::string& title, const std::vector<StatLine>& stats);

// Writes a value in green if it contains a digit other than 0 and does not begin with a minus. Others, such as "0", "-5%" and
// "Not active", are gray-brown.
void showStatValue(engine::Label& label, const std::string& value);

// Returns one section of a table, with values from `valueOf`. The value of line 12 has the outlet `line12`.
using StatOf = std::function<std::string(const rules::InforLine&)>;
std::vector<StatLine> getStatLines(const rules::Table<rules::InforLine>& lines, int tabId, const StatOf& valueOf);
