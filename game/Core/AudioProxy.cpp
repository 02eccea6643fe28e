/*
 * Checks the player's settings and the delay switch before passing sounds to the platform. During
 * a delay, `due` holds one music request, which a newer one replaces, while effects are dropped.
 */
#include "game/Core/AudioProxy.h"

#include <functional>
#include <utility>

#include "engine/Files.h"
#include "game/Core/SetHelper.h"
#include "platform/Audio.h"

namespace {

namespace Audio = platform::Audio;

bool delayed = false;
std::function<void()> due;  // starts the last music that was requested while `delayed`
std::string path(std::string_view file) { return engine::Files::find("sounds/" + std::string(file)); }

}  // namespace

void AudioProxy::playMusic(std::string_view file, bool loop) {
    if (!SetHelper::isMusicOn()) return;
    // Copies the name, because the view may not outlive this call. The later run checks the music
    // setting again.
    if (delayed) due = [file = std::string(file), loop] { playMusic(file, loop); };
    else Audio::playMusic(path(file), loop);
}
void AudioProxy::stopMusic() {
    // Without this, stopped music would start when the delay ends.
    due = {};
    Audio::stopMusic();
}

int AudioProxy::playEffect(std::string_view file, bool loop) {
    return SetHelper::isEffectOn() && !delayed ? Audio::playEffect(path(file), loop) : 0;
}
void AudioProxy::stopEffect(int id) { Audio::stopEffect(id); }

void AudioProxy::playCommonButtonEffect() {
    if (SetHelper::isEffectOn()) Audio::playEffect(path(AudioConfig::buttonClicked), false);
}
void AudioProxy::playTileClickedEffect() {
    if (SetHelper::isEffectOn()) Audio::playEffect(path(AudioConfig::tileClicked), false);
}

void AudioProxy::setIsDelayAudio(bool yes) {
    delayed = yes;
    // `delayed` is already false here, so the request plays instead of storing itself again.
    if (!yes && due) std::exchange(due, {})();
}
