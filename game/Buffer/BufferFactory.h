// Builds the buff pool from the player's data, always as a whole. Code that changes this data calls `refresh`.
#pragma once

#include <functional>

namespace BufferFactory {

// Something that gives buffs has changed, or is about to: the next query rebuilds the pool.
void refresh();
void refreshAt(double moment);  // rebuilds it at once, with the buffs that run at `moment`

// `prisonerLevel`: of the best commander in the prison; 0: none.
void updateCatchHeroBuf(int prisonerLevel);
int getPrisonerLevel();

// Removes the buffs that end by `now`, in order. Calls `before` with the end of each while it still counts.
void checkValidBuff(double now, const std::function<void(double moment)>& before);
void forgetEnded();  // removes ended buffs from the player's data

}  // namespace BufferFactory
