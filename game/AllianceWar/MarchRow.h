// An ally's march in a list, marchRow.lyt: who sent how many, and when they are there. Unfolded, it shows its troops kind by
// kind, and does so wherever the list's news take it.
#pragma once

#include "engine/TableView.h"

namespace msg {
class MarchInfo;
}

namespace MarchRow {

engine::TableView::RowState look(const msg::MarchInfo& march, int row);
engine::Ref<engine::Node> make(const msg::MarchInfo& march, engine::TableView& list, int row);
void showArrival(engine::Node& row, const msg::MarchInfo& march);  // once a second
void toggle(engine::TableView& list, int row);

}  // namespace MarchRow
