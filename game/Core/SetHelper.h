// The player's settings: switches that are saved on the device. A key is "set" and the name of its row on the settings screen.
#pragma once

#include <string_view>

#include "game/Core/Hook.h"

namespace SetHelper {

bool get(std::string_view key);
void set(std::string_view key, bool value);  // saves the value and applies it at once

bool isMusicOn();
bool isEffectOn();
bool isRecommendedaskOn();       // shows the suggested quest on the main screen
bool isNoCommonderOn();          // asks before a march if the commander seems forgotten
bool isPayTipOn();               // asks before the purchase of an expensive item
bool isMapHUDOn();               // hides the bars while the player drags the map
void setFacebookShow(bool yes);  // true: shows the player's picture from their social account instead of a portrait of the game

double getRecruitTime();  // when the player last called for members in the world chat; 0: never
void setRecruitTime(double epoch);

// Set by the screens.
inline Hook<void(bool on)> planeEffects;  // starts or stops the sound of planes over the city
inline Hook<void()> updateRecommendQuest;

}  // namespace SetHelper
