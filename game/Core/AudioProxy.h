// All music and all sounds of the game, by the files of rules::AudioConfig. The player's settings decide what is heard.
//
//     AudioProxy::playEffect(AudioConfig::speedUp);
#pragma once

#include <string_view>

#include "rules/AudioConfig.h"

namespace AudioConfig = rules::AudioConfig;

namespace AudioProxy {

void playMusic(std::string_view file, bool loop = true);
void stopMusic();
// Gives back its id, for a sound that may have to end early; 0 when it is not played.
int playEffect(std::string_view file, bool loop = false);
void stopEffect(int id);

void playCommonButtonEffect();
void playTileClickedEffect();

// While the game comes back to the foreground, nothing but clicks begins to sound; music follows later.
void setIsDelayAudio(bool yes);

}  // namespace AudioProxy
