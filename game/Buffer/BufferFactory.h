// Makes the buff pool from the player's data. Those who hold that data say when it has changed; nobody adds or takes back a
// single buff.
#pragma once

#include <functional>

namespace BufferFactory {

// Something that gives buffs has changed, or is about to: the next query counts anew.
void refresh();
void refreshAt(double moment);  // at once, with what counted then

// The prison's list has changed: the level of the best commander in it, 0 for none.
void updateCatchHeroBuf(int prisonerLevel);
int getPrisonerLevel();

// Ends the buffs whose time is up by then, in their order. `before` is told each of these moments while the buff still counts.
void checkValidBuff(double now, const std::function<void(double moment)>& before);
void forgetEnded();

}  // namespace BufferFactory
