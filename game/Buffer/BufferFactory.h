// Builds the buff pool from the player's data. Code that changes this data calls `refresh`; single buffs are never added or
// removed.
#pragma once

#include <functional>

namespace BufferFactory {

// Call it when something that gives buffs has changed or is about to change: the next query rebuilds the pool.
void refresh();
void refreshAt(double moment);  // rebuilds the pool at once, with the timed buffs that run at `moment`

// Call it when the list of prisoners has changed. `prisonerLevel`: of the best commander in the prison; 0: none.
void updateCatchHeroBuf(int prisonerLevel);
int getPrisonerLevel();

// Takes the buffs that end by `now` out of the pool, in order of their end. Calls `before` with each such moment while the buff
// still counts.
void checkValidBuff(double now, const std::function<void(double moment)>& before);
void forgetEnded();  // removes ended buffs from the player's data

}  // namespace BufferFactory
