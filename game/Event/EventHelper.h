// Asks the server which events are on, and tells the screens where each of them stands.
#pragma once

#include <optional>
#include <string>

#include "rules/Events.h"

namespace EventHelper {

void syncEventList();

rules::Event current(EventKind kind);  // false while none is on, or the tables do not know it
const char* iconOf(EventKind kind);

// An event begins with its preparation, in which nothing scores, and then runs until its end.
struct Phase {
    bool preparing;
    double left;  // seconds
};
std::optional<Phase> phaseOf(EventKind kind);

}  // namespace EventHelper
