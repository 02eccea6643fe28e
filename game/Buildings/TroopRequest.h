// The requests for troops, traps and wounded units; they also apply the costs. `building` is the war factory for troops, the wall
// for traps, and the maintenance center for the wounded.
#pragma once

#include <cstdint>

#include "game/Core/Expiring.h"

namespace TroopRequest {

using Done = ExpiringCallback<>;

void train(int building, int type, int64_t num, Done done);
void cancelTraining(int building);
void dismiss(int building, int type, int64_t num, Done done);

// These are about the selected wounded units; `cancelRepair` is about those under repair.
int64_t getRepairPrice();  // in gold, for an immediate repair
void repair(bool instant, Done done);
void cancelRepair();

}  // namespace TroopRequest
