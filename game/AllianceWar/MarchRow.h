// An ally's march in a list, marchRow.lyt: who sent how many, and when they are there. Unfolded, it shows its troops kind by
// kind.
#pragma once

#include "engine/Node.h"

namespace msg {
class MarchInfo;
}

namespace MarchRow {

engine::Ref<engine::Node> make(const msg::MarchInfo& march, int number, engine::Size room);
void showArrival(engine::Node& row, const msg::MarchInfo& march);  // once a second
void setUnfolded(engine::Node& row, bool yes);
bool isUnfolded(engine::Node& row);

}  // namespace MarchRow
