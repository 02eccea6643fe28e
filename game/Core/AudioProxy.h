// Plays all music and sounds, by the file names in rules::AudioConfig, if the player's settings allow it.
//
//     AudioProxy::playEffect(AudioConfig::speedUp);
#pragma once

#include <string_view>

#include "rules/AudioConfig.h"

namespace AudioConfig = rules::AudioConfig;

namespace AudioProxy {

void playMusic(std::string_view file, bool loop = true);
void stopMusic();
// Returns an id for `stopEffect`, or 0 if the sound is not played.
int playEffect(std::string_view file, bool loop = false);
void stopEffect(int id);

void playCommonButtonEffect();
void playTileClickedEffect();

// While this is true, new music waits, and no new sounds but clicks are played. Used when the game returns to the foreground.
void setIsDelayAudio(bool yes);

}  // namespace AudioProxy
