// Functions that fill the parts which several pages of the alliance share. The remarks name the layouts of these parts.
#pragma once

#include "engine/TableView.h"
#include "rules/Alliance.h"

namespace msg {
class AllianceInfo;
}

void showAllianceHead(engine::Node& head, const msg::AllianceInfo& alliance);                // allianceHead.lyt
void showBar(engine::Node& bar, double share, std::string left, std::string right);          // allianceBar.lyt
void showChoice(engine::Node& row, bool chosen, std::string text, std::string detail = {});  // allianceChoiceRow.lyt
void showAllianceColor(engine::Node& flag, int colorId);                                     // tints a white picture

engine::Ref<engine::Node> makeMenuRow(engine::Size room, const rules::MenuRow& row, std::function<void()> tapped);
void appendMenuRow(engine::TableView& list, const rules::MenuRow& row, std::function<void()> tapped);
