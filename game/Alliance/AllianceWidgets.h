// Functions that fill the parts which several pages of the alliance share.
#pragma once

#include "engine/TableView.h"
#include "rules/Alliance.h"

namespace msg {
class AllianceInfo;
}

void showAllianceHead(engine::Node& head, const msg::AllianceInfo& alliance);                // fills allianceHead.lyt
void showBar(engine::Node& bar, double share, std::string left, std::string right);          // fills allianceBar.lyt
void showChoice(engine::Node& row, bool chosen, std::string text, std::string detail = {});  // fills allianceChoiceRow.lyt
void showAllianceColor(engine::Node& flag, int colorId);                                     // tints a white picture

engine::Ref<engine::Node> makeMenuRow(engine::Size room, const rules::MenuRow& row, std::function<void()> tapped);
void appendMenuRow(engine::TableView& list, const rules::MenuRow& row, std::function<void()> tapped);
