// The player's settings: switches that survive the process, by the key "set" and the name of their row on the settings screen.
#pragma once

#include <string_view>

#include "game/Core/Hook.h"

namespace SetHelper {

bool get(std::string_view key);
void set(std::string_view key, bool value);  // and applies it at once

bool isMusicOn();
bool isEffectOn();
bool isRecommendedaskOn();       // the suggested quest stands on the main screen
bool isNoCommonderOn();          // a march without the commander is asked about
bool isPayTipOn();               // so is a large payment of gold
bool isMapHUDOn();               // the map's buttons make way while the map is dragged
void setFacebookShow(bool yes);  // the player's picture is that of his social account, not a portrait of the game

double getRecruitTime();  // of the player's last call for members in the world chat; 0 for never
void setRecruitTime(double epoch);

// What a switch changes on the screens.
inline Hook<void(bool on)> planeEffects;  // the planes over the city sound
inline Hook<void()> updateRecommendQuest;

}  // namespace SetHelper
