// Builds the buff pool from the player's data, always as a whole.
#pragma once

#include <functional>

namespace BufferFactory {

// Call it right before or after a change to anything that gives buffs. The next query rebuilds the pool.
void refresh();
void refreshAt(double moment);  // rebuilds the pool at once, with the buffs that run at `moment`

// `prisonerLevel`: of the best commander in the prison; 0: none.
void updateCatchHeroBuf(int prisonerLevel);
int getPrisonerLevel();

// Rebuilds the pool for each moment up to `now` at which buffs end. Calls `before` first, while they still count.
void checkValidBuff(double now, const std::function<void(double moment)>& before);
void forgetEnded();  // removes ended buffs of items and of the monument

}  // namespace BufferFactory
