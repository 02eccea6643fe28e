// Building, upgrading and demolishing, as the pages ask for it. The server decides; its answer changes the player's data and his
// city. Then `done` runs.
#pragma once

#include <functional>

namespace Operation {

using Done = std::function<void()>;

void build(int kind, int posId, Done done = {});
void upgrade(int posId, Done done = {});
void upgradeByMoney(int posId, Done done = {});  // at once: gold pays for the time, and the resources are still needed
void destruct(int posId, Done done = {});
void stop(Done done = {});  // whatever is being built, raised or demolished

}  // namespace Operation
