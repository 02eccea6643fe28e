// What the player can ask for a running job: that it ends sooner, or that it is given up. `done` is for the screen; it runs once
// the player's data is up to date. Each gives back the index of its request, 0 when no such job runs.
#pragma once

#include <cstdint>
#include <functional>

namespace JobRequests {

using Step = std::function<void()>;

void applyHelp(int type, Step done = {});  // asks the alliance; one of rules::HelpType
void finishFree(Step done = {});           // the last minutes of a construction cost nothing

// Kinds are those of rules::BlockStateConfig. `pay` books what it costs.
void speedUp(int kind, int itemId, Step pay, Step done = {});
void finishForGold(int kind, Step pay, Step done = {});

// `refund` books what comes back, with the job still there to be asked.
void cancel(int kind, Step refund, Step done = {});

}  // namespace JobRequests
