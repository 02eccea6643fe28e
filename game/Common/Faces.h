// How players and alliances look wherever they are named. Each function fills a node that uses the layout it names:
//
//     <use name="logo" layout="common/allianceLogo.lyt" scale="0.6" .../>
//     showAllianceLogo(node("logo"), alliance.icon_bg(), alliance.icon_fg());
//
// The buttons of a row are children of its `use`, 190 wide at its right edge.
#pragma once

#include <cstdint>

#include "engine/Sprite.h"
#include "game/Core/Hook.h"

namespace msg {
class AllianceInfo;
class PlayerInfo;
}

void showAllianceLogo(engine::Node& logo, int iconBg, int iconFg);           // common/allianceLogo.lyt
void showPortrait(engine::Node& portrait, int64_t userId, int iconId);       // common/portrait.lyt
void showAllianceRow(engine::Node& row, const msg::AllianceInfo& alliance);  // common/nameRow.lyt
void showPlayerRow(engine::Node& row, const msg::PlayerInfo& player);        // common/nameRow.lyt

// The picture of the player's social account where there is one, else his portrait; the sprite keeps its size.
void UsePlatformIconIfBind(int64_t userId, int iconId, engine::Sprite& avatar);

// Lays the social picture of a player over the portrait that the sprite shows, now or when it has come.
inline Hook<void(int64_t userId, engine::Sprite& avatar)> showSocialPicture;
