// What a player can see and read of a node.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/Node.h"

namespace Sight {

bool canSee(engine::Node& node);
std::optional<std::string> textOf(engine::Node& node);
std::string nameOf(const engine::Node& node);  // the name of the node, or of its nearest ancestor that has one
// Whether any label in the node has a text for which `wanted` is true.
bool shows(engine::Node& node, const std::function<bool(const std::string&)>& wanted);

// Whether the game's code or layouts contain every name in the address. A name may be composed of a known one and a number.
bool isKnown(const std::string& address, const std::string& project);

}  // namespace Sight
