// What a player sees of a node and reads on it.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/Node.h"

namespace Sight {

bool canSee(engine::Node& node);
std::optional<std::string> textOf(engine::Node& node);
std::string nameOf(const engine::Node& node);                                           // or of the nearest above it that has one
bool shows(engine::Node& node, const std::function<bool(const std::string&)>& wanted);  // on one of the labels in it

// Whether code or layouts of the game have every name in the address; numbers at the end of one may come from anywhere.
bool isKnown(const std::string& address, const std::string& project);

}  // namespace Sight
