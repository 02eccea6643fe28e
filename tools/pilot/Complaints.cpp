/*
 * Gathers complaints of the engine and of the rule tables in one list, which `take` empties and
 * filters by the allowed parts.
 */
#include "tools/pilot/Complaints.h"

#include <algorithm>
#include <iostream>
#include <utility>

#include "engine/Files.h"
#include "rules/Table.h"

namespace {
void print(const std::string& line) { std::cerr << line << "\n"; }
}  // namespace

Complaints::Complaints() {
    engine::onComplaints([this](const std::string& line) { add(line); });
    // Table errors go through `engine::complain`, and so reach the handler set above.
    rules::reportTablesTo(engine::complain);
}

// The handler set by the constructor captures `this`, so it must be replaced before the object is
// gone.
Complaints::~Complaints() { engine::onComplaints(print); }

std::string Complaints::take() {
    std::string lines;
    for (const std::string& line : std::exchange(heard, {})) {
        // Only the first matching part counts as met. If "icon" and "icon_1" are allowed in this
        // order, a complaint about "icon_1" leaves the second unmet.
        auto part = std::find_if(allowed.begin(), allowed.end(), [&](auto& part) { return line.find(part) != line.npos; });
        if (part != allowed.end()) met.insert(*part);
        else lines += (lines.empty() ? "" : "\n    ") + line;
    }
    return lines;
}

std::vector<std::string> Complaints::unmet() const {
    std::vector<std::string> parts;
    std::copy_if(allowed.begin(), allowed.end(), std::back_inserter(parts), [this](auto& part) { return !met.contains(part); });
    return parts;
}
