// Shows a commander in a room that fits the commander's state, between the slots of the equipment: commanderStage.lyt.
#pragma once

#include "engine/Node.h"

namespace CommanderView {

constexpr int SLOTS = 8;  // the last one is not available yet

// Shows the commander between empty slots. A captive is behind bars and without slots; for a dead one, there is a memorial.
void show(engine::Node& stage, int heroId, int heroState);
engine::Node& slot(engine::Node& stage, int number);

}  // namespace CommanderView
