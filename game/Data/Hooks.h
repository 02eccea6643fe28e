// What the player's data sets off on the screens, and the little it asks of the services above it.
// How a hook is filled: see Core/Hook.h. One that a single service calls stands in that service's header instead.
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
inline Hook<void(int level)> cityLevelUp;                  // the command center has reached it; its gifts are booked
inline Hook<void(int kind, int state)> constructionEnded;  // what the tutorial may wait for

// --- other screens
inline Hook<void(int gained)> commanderLevelUp;                         // shows what the new levels brought
inline Hook<void(int64_t allianceId)> changeCityNameForChangeAlliance;  // joined or left: the labels of its cities on the map
inline Hook<void(int room)> joinChat;                                   // 1 kingdom, 2 alliance
inline Hook<void(int room)> exitChat;
inline Hook<void()> removeAlliPanel;                           // closes the alliance window
inline Hook<void(std::string alliance)> openAllianceTipPanel;  // welcomes the player to his first alliance

// --- services
inline Hook<int64_t()> getRecruitTime;  // when the player last asked for recruits; a setting keeps it
inline Hook<void(int64_t marchId, int troopType, int64_t by)> increaseTroopNum;  // of a march of the player
inline Hook<void(int64_t userId)> changeServer;  // the player goes on as this one, on the server that gave out the id
inline Hook<std::vector<std::vector<rules::Amount>>()> myTroops;  // the units of each of the player's marches
inline Hook<int()> prisoners;                                     // commanders in the player's prison

}  // namespace Hooks
