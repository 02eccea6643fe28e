// What the player orders of troops, traps and the wounded, and what each order books. `building` is the war factory, for troops,
// the wall, for traps, or the maintenance center, for the wounded. Each gives back the index of its request.
#pragma once

#include <cstdint>
#include <functional>

namespace TroopRequest {

using Done = std::function<void()>;

int train(int building, int type, int64_t num, Done done);
int cancelTraining(int building);
int dismiss(int building, int type, int64_t num, Done done);

// Of the wounded that are chosen.
double getRepairTime();
int64_t getRepairPrice();  // in gold, for no time at all
int repair(bool instant, Done done);
int cancelRepair();

}  // namespace TroopRequest
