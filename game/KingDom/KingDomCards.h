// What the pages of the kingdom show alike.
#pragma once

#include <string>

#include "engine/Node.h"
#include "rules/Titles.h"

namespace engine {
class EditBox;
}
namespace msg {
class KingdomTitleInfo;
class PlayerInfo;
}

void showPlayerCard(engine::Node& card, const msg::PlayerInfo& player);  // kingdomPlayerCard.lyt
// kingdomTitleRow.lyt; `officer` is nullptr while the title is vacant
void showTitleRow(engine::Node& row, const rules::PlayerTitle& title, const msg::KingdomTitleInfo* officer);

void showPublished(engine::EditBox& box, const std::string& text);  // what others read by now, unless the player is writing
