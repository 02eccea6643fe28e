// Shows a commander at full size, in a room that fits the commander's state, between the slots of the equipment:
// commanderStage.lyt.
#pragma once

#include "engine/Node.h"

namespace CommanderView {

constexpr int SLOTS = 8;  // the last one is not available yet

// Shows the commander between empty slots, behind bars if captured, or a memorial if dead.
void show(engine::Node& stage, int heroId, int heroState);
engine::Node& slot(engine::Node& stage, int number);

}  // namespace CommanderView
