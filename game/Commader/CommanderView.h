// A commander at full size, in the room where he is, between the slots of his equipment: commanderStage.lyt.
#pragma once

#include "engine/Node.h"

namespace CommanderView {

constexpr int SLOTS = 8;  // the last one is not open yet

// The living stand between empty slots, the captured behind bars; the dead have a memorial.
void show(engine::Node& stage, int heroId, int heroState);
engine::Node& slot(engine::Node& stage, int number);

}  // namespace CommanderView
