// A row (marchRow.lyt) with a march of an alliance's member: the sender, the number of troops, and the time until they arrive. A
// tap unfolds the troops by kind. The row stays unfolded when updates of the list move it.
#pragma once

#include "engine/TableView.h"

namespace msg {
class MarchInfo;
}

namespace MarchRow {

engine::TableView::RowState look(const msg::MarchInfo& march, int row);
engine::Ref<engine::Node> make(const msg::MarchInfo& march, engine::TableView& list, int row);
void showArrival(engine::Node& row, const msg::MarchInfo& march);  // call it once a second
void toggle(engine::TableView& list, int row);

}  // namespace MarchRow
