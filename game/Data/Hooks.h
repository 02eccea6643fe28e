// What the player's data sets off on the screens, and the little it asks of the services above it.
//
//     Hooks::updateHeroState = [this] { showCommander(); };    // the screen that owns it fills a hook
//     Hooks::updateHeroState();                                // the data calls it
//
// A hook that nobody has filled does nothing and gives back nothing, so data and its tests need no screen.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/Core/Hook.h"
#include "rules/Resources.h"

namespace Hooks {

// --- the main screen
inline Hook<void()> updateHeroState;        // the commander's state, portrait or free skill points
inline Hook<void()> updateCommanderExp;     // the experience bar
inline Hook<void(int level)> setupVipBtn;   // the VIP level
inline Hook<void()> setupSVipBtn;           // the player is on the super VIP track now
inline Hook<void()> setupHelpNum;           // the alliance's open requests for help
inline Hook<void()> closeAllianceFreeGold;  // the invitation to join an alliance

// A toast of `notifyTips` with what fills its placeholders.
inline Hook<void(int tipId, std::string first, std::string second)> rewardTip;

// --- other screens
inline Hook<void(std::string title, std::string text, std::function<void()> confirm)> commonDialog3;  // can only be confirmed
inline Hook<void()> updateFreePoints;                                   // of an open commander screen
inline Hook<void(int gained)> commanderLevelUp;                         // shows what the new levels brought
inline Hook<void()> updatePrice;                                        // of an open offer of the store
inline Hook<void(int64_t allianceId)> changeCityNameForChangeAlliance;  // the player has left this alliance: his label on the map
inline Hook<void(int room)> exitChat;                                   // 1 kingdom, 2 alliance
inline Hook<void()> syncEventList;                                      // asks the server for the events

// --- services
inline Hook<int64_t()> getRecruitTime;                            // when the player last asked for recruits; a setting keeps it
inline Hook<std::vector<std::vector<rules::Amount>>()> myTroops;  // the units of each of the player's marches
inline Hook<int()> prisoners;                                     // commanders in the player's prison
inline Hook<bool()> altarActive;                                  // the monument's blessing runs

}  // namespace Hooks
