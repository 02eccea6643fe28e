// What the player orders of troops, traps and the wounded, and what each order books. `building` is the war factory, for troops,
// the wall, for traps, or the maintenance center, for the wounded.
#pragma once

#include <cstdint>
#include <functional>

namespace TroopRequest {

using Done = std::function<void()>;

void train(int building, int type, int64_t num, Done done);
void cancelTraining(int building);
void dismiss(int building, int type, int64_t num, Done done);

// Of the wounded that are chosen.
double getRepairTime();
int64_t getRepairPrice();  // in gold, for no time at all
void repair(bool instant, Done done);
void cancelRepair();

}  // namespace TroopRequest
