// Hooks by which the player's data and the pushes reach the screens and other services; see Core/Hook.h.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/Core/Hook.h"
#include "rules/Resources.h"

namespace Hooks {

// --- the city
inline Hook<void(int posId, int kind, int level, int state)> changeSurface;  // state: one of rules::BUILD_STATUS
inline Hook<void(int posId, int kind)> removeSurface;
inline Hook<void(int level)> cityLevelUp;                  // the command center has reached `level`; the reward has been added
inline Hook<void(int kind, int state)> constructionEnded;  // for the tutorial, which may wait for it

// --- other screens
inline Hook<void(int gained)> commanderLevelUp;  // shows what the new levels give
// Updates an alliance's cities and marches on the map, after the player has joined or left it.
inline Hook<void(int64_t allianceId)> changeCityNameForChangeAlliance;
inline Hook<void(int room)> joinChat;  // `room`: 1 kingdom, 2 alliance
inline Hook<void(int room)> exitChat;
inline Hook<void()> removeAlliPanel;                           // closes the alliance windows and the pages opened from them
inline Hook<void(std::string alliance)> openAllianceTipPanel;  // welcomes the player to their first alliance

// --- services
inline Hook<int64_t()> getRecruitTime;  // the player's last call for new members; saved as a setting
inline Hook<void(int64_t marchId, int troopType, int64_t by)> increaseTroopNum;  // in one of the player's marches
inline Hook<void(int64_t userId)> changeServer;                   // continues as this user, on the server of the user's city
inline Hook<std::vector<std::vector<rules::Amount>>()> myTroops;  // the units of each of the player's marches
inline Hook<int()> prisoners;                                     // the number of commanders in the player's prison

}  // namespace Hooks
