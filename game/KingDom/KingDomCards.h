// What the pages of the kingdom show alike.
#pragma once

#include <functional>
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

// A box in which the player writes what others read. It shows what they do: another text when the server has agreed to it.
void letPublish(engine::EditBox& box, std::function<std::string()> published, std::function<void(const std::string&)> publish);
void showPublished(engine::EditBox& box, const std::string& text);  // now, unless he is writing
