// What the player can ask for a running job, and what that costs: that it ends sooner, or that it is given up. `done` is for the
// screen; it runs once the player's data is up to date. Nothing is asked when no such job runs.
#pragma once

#include <cstdint>
#include <functional>

struct ItemCost;

namespace JobRequests {

using Done = std::function<void()>;

// What it costs to be spared that many seconds of such a job, whether it runs or is about to begin. The last minutes of a
// construction are free: how many, his VIP level decides.
int64_t priceOf(int kind, double seconds);
int64_t priceOfRest(int kind);
bool isFree(int kind);  // the rest of the one that runs

void applyHelp(int type, Done done = {});  // asks the alliance; one of rules::HelpType
void finishFree(Done done = {});           // a construction, once its rest is free

// Kinds are those of rules::BlockStateConfig.
void finish(int kind, Done done = {});                                    // for what it costs by now
void speedUp(int kind, const ItemCost& item, Done used, Done done = {});  // `used` tells of the item; what is free takes none

// `refund` books what comes back, with the job still there to be asked.
void cancel(int kind, Done refund, Done done = {});

}  // namespace JobRequests
