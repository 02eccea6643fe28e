// The line in a tree from a research or a skill to one that requires it: down, across, and down again. It is drawn behind both.
#pragma once

#include "engine/Node.h"

// `across` is the y of the horizontal part. `ground` owns the line.
engine::Node& addTreeLine(engine::Node& ground, engine::Vec2 from, engine::Vec2 to, float across);
void lightTreeLine(engine::Node& line, bool lit);
