// Requests to speed up or cancel a running job. `done` is for the screen; it runs when the player's data is up to date. Except
// for `applyHelp`, nothing is sent if no such job runs.
#pragma once

#include <cstdint>
#include <functional>

#include "game/Core/Expiring.h"

struct ItemCost;

namespace JobRequests {

using Done = ExpiringCallback<>;

// Returns the price in gold for skipping that many seconds of a job, running or not. The last minutes of a construction are free;
// how many depends on the player's VIP level.
int64_t priceOf(int kind, double seconds);
int64_t priceOfRest(int kind);
bool isFree(int kind);  // whether the running job can be finished for free

void applyHelp(int type, Done done = {});  // asks the alliance; `type` is a rules::HelpType
void finishFree(Done done = {});           // finishes a construction if the rest is free

// `kind` is a value of rules::BlockStateConfig.
void finish(int kind, Done done = {});  // finishes the job for the current price in gold
// Uses an item on the job, and then calls `used`. If the job can be finished for free, does that instead.
void speedUp(int kind, const ItemCost& item, std::function<void()> used, Done done = {});

// `refund` runs before the job's record is removed.
void cancel(int kind, std::function<void()> refund, Done done = {});

}  // namespace JobRequests
