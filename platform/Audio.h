// Plays one piece of music at a time, and up to 24 sounds. Without a sound device, everything is silent.
#pragma once

#include <string>

namespace platform {

namespace Audio {

void open();                                         // nothing plays before this call
void playMusic(const std::string& path, bool loop);  // replaces the current piece
void stopMusic();
int playEffect(const std::string& path, bool loop);  // returns an id for `stopEffect`, or 0 if it cannot play
void stopEffect(int id);                             // ignores 0 and sounds that have ended

}  // namespace Audio

}  // namespace platform
