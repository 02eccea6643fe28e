// What the player can ask for a running job: that it ends sooner, or that it is given up. `done` is for the screen; it runs once
// the player's data is up to date. Each gives back the index of its request, 0 when no such job runs.
#pragma once

#include <cstdint>
#include <functional>

namespace JobRequests {

using Step = std::function<void()>;

int applyHelp(int type, Step done = {});  // asks the alliance; one of rules::HelpType
int finishFree(Step done = {});           // the last minutes of a construction cost nothing

// Kinds are those of rules::BlockStateConfig. `pay` books what the item costs.
int speedUp(int kind, int itemId, Step pay, Step done = {});
int finishForGold(int kind, Step done = {});  // the less is left when the server hears of it, the less it takes

// `refund` books what comes back, with the job still there to be asked.
int cancel(int kind, Step refund, Step done = {});

}  // namespace JobRequests
