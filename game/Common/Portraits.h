// Shows players, alliances and kingdoms. A `use` node includes a layout, which the function fills:
//
//     <use name="logo" layout="allianceLogo.lyt" scale="0.6" .../>
//     showAllianceLogo(node("logo"), alliance.icon_bg(), alliance.icon_fg());
//
// The buttons of a row are children of its `use` node.
#pragma once

#include <cstdint>
#include <string>

#include "engine/Node.h"

namespace msg {
class AllianceInfo;
class PlayerInfo;
}

void showAllianceLogo(engine::Node& logo, int iconBg, int iconFg);           // fills allianceLogo.lyt
void showPortrait(engine::Node& portrait, int64_t userId, int iconId);       // fills portrait.lyt
void showAllianceRow(engine::Node& row, const msg::AllianceInfo& alliance);  // fills nameRow.lyt
void showPlayerRow(engine::Node& row, const msg::PlayerInfo& player);        // fills nameRow.lyt

std::string kingdomName(int id, const std::string& name);      // "#1 Bialya"
std::string allianceLanguage(const std::string& declaration);  // `declaration`: as stored with the alliance
std::string languageName(const std::string& code);             // "de" is "Deutsch"
