// Loads the list of the current events, and tells the screens the state of each.
#pragma once

#include <optional>
#include <string>

#include "rules/Events.h"

namespace EventHelper {

void syncEventList();

rules::Event current(EventKind kind);  // converts to false if there is none or the tables lack it
const char* iconOf(EventKind kind);

// An event begins with a preparation without points, and then runs until its end.
struct Phase {
    bool preparing;
    double left;  // seconds
};
std::optional<Phase> phaseOf(EventKind kind);

}  // namespace EventHelper
