// The requests to build, upgrade and demolish. A successful answer updates the player's data and the city; then `done` is called.
#pragma once

#include "game/Core/Expiring.h"

namespace Operation {

using Done = ExpiringCallback<>;

void build(int kind, int posId, Done done = {});
void upgrade(int posId, Done done = {});
void upgradeByMoney(int posId, Done done = {});  // upgrades at once: gold replaces the time, but not the resources
void destruct(int posId, Done done = {});
void stop(Done done = {});  // cancels the running construction, upgrade or demolition

}  // namespace Operation
