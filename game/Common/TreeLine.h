// The line that leads from a research or a skill to one that waits for it: down, across, and down again. It runs behind what it
// joins, and is lit once the way is open.
#pragma once

#include "engine/Node.h"

// `across` is the height at which it runs sideways. The ground owns the line.
engine::Node& addTreeLine(engine::Node& ground, engine::Vec2 from, engine::Vec2 to, float across);
void lightTreeLine(engine::Node& line, bool lit);
