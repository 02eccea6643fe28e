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
    engine::hearComplaints([this](const std::string& line) { add(line); });
    rules::reportTablesTo(engine::complain);
}

Complaints::~Complaints() { engine::hearComplaints(print); }

std::string Complaints::take() {
    std::string lines;
    for (const std::string& line : std::exchange(heard, {}))
        if (std::none_of(allowed.begin(), allowed.end(), [&](auto& part) { return line.find(part) != line.npos; }))
            lines += (lines.empty() ? "" : "\n    ") + line;
    return lines;
}
