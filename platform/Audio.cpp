/*
 * Plays music and effects through SDL_mixer. Until `open` has succeeded, `playMusic` does nothing
 * and `playEffect` returns 0. Effects share the channels, so each gets a fresh id, and `playing`
 * tells whether a channel still belongs to it.
 */
#include "platform/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <map>
#include <utility>

#include "engine/Files.h"

namespace platform {

namespace {

constexpr int channels = 24, musicVolume = MIX_MAX_VOLUME / 2;
bool sounding = false;
Mix_Music* music = nullptr;
std::map<std::string, Mix_Chunk*> chunks;  // loaded sounds by path; never unloaded
int playing[channels] = {}, last = 0;      // the id of the sound on each channel, and the latest id

Mix_Chunk* chunk(const std::string& path) {
    // The entry is made before loading, so a file that fails stays as null: it is reported once
    // and not tried again.
    auto [found, added] = chunks.try_emplace(path);
    if (added && !(found->second = Mix_LoadWAV(path.c_str()))) engine::complain(path + ": " + Mix_GetError());
    return found->second;
}

}  // namespace

void Audio::open() {
    if (sounding || SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
    sounding = Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 2048) == 0;
    if (!sounding) return;
    Mix_AllocateChannels(channels);
    Mix_VolumeMusic(musicVolume);
}

void Audio::playMusic(const std::string& path, bool loop) {
    if (!sounding) return;
    stopMusic();
    music = Mix_LoadMUS(path.c_str());
    // Here 1 means play once, while `Mix_PlayChannel` counts the repeats, so 0 plays once there.
    if (!music || Mix_PlayMusic(music, loop ? -1 : 1) != 0) engine::complain(path + ": " + Mix_GetError());
}

void Audio::stopMusic() {
    if (music) Mix_FreeMusic(std::exchange(music, nullptr));
}

int Audio::playEffect(const std::string& path, bool loop) {
    Mix_Chunk* sound = sounding ? chunk(path) : nullptr;
    if (!sound) return 0;
    // The -1 asks for a free channel; if all are busy, the result is negative and the sound is
    // dropped.
    int channel = Mix_PlayChannel(-1, sound, loop ? -1 : 0);
    return channel < 0 ? 0 : playing[channel] = ++last;
}

void Audio::stopEffect(int id) {
    for (int channel = 0; id && channel < channels; ++channel) {
        // A newer sound on the same channel has overwritten the id, so a late stop does not cut it
        // off.
        if (playing[channel] != id) continue;
        Mix_HaltChannel(channel);
        playing[channel] = 0;
    }
}

}  // namespace platform
