// Functions that the screens of the kingdom share.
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

void showPlayerCard(engine::Node& card, const msg::PlayerInfo& player);  // fills kingdomPlayerCard.lyt
// Fills kingdomTitleRow.lyt. `officer` is nullptr while the title is vacant.
void showTitleRow(engine::Node& row, const rules::PlayerTitle& title, const msg::KingdomTitleInfo* officer);

void showPublished(engine::EditBox& box, const std::string& text);  // shows the published text, unless the player is typing
