// Finds out whether a player can see a node, and which text the node shows.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/Node.h"

namespace Sight {

bool canSee(engine::Node& node);
std::optional<std::string> textOf(engine::Node& node);
std::string nameOf(const engine::Node& node);  // name of the node, or of its nearest ancestor or screen with a name
// Returns true if a visible label in the node has a text for which `wanted` returns true.
bool shows(engine::Node& node, const std::function<bool(const std::string&)>& wanted);

// Returns true if every name in the address occurs in the game's code or layouts. For a name that ends with a number, such as
// "slot3", it is enough that "slot" occurs, since code may add the number.
bool isKnown(const std::string& address, const std::string& project);

}  // namespace Sight
