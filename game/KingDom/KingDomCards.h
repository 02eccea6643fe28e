// What the pages of the kingdom show alike.
#pragma once

#include "engine/Node.h"
#include "rules/Titles.h"

namespace msg {
class KingdomTitleInfo;
class PlayerInfo;
}

void showPlayerCard(engine::Node& card, const msg::PlayerInfo& player);  // kingdomPlayerCard.lyt
// kingdomTitleRow.lyt; `officer` is nullptr while the title is vacant
void showTitleRow(engine::Node& row, const rules::PlayerTitle& title, const msg::KingdomTitleInfo* officer);
