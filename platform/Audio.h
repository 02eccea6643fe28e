// Music and sounds: one piece of music at a time, and as many sounds as fit. Without a sound device, all is silent.
#pragma once

#include <string>

namespace platform {

namespace Audio {

void open();                                         // until then nothing sounds
void playMusic(const std::string& path, bool loop);  // in place of the piece that plays
void stopMusic();
int playEffect(const std::string& path, bool loop);  // its id, for `stopEffect`; 0 when it does not play
void stopEffect(int id);                             // 0 and what has ended are no harm

}  // namespace Audio

}  // namespace platform
