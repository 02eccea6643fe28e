// Rewards for buying gold: one for the first purchase, and one for each total that the player's purchases reach.
#pragma once

#include "rules/Resources.h"

namespace rules {

struct AccumulateStage {
    int64_t needMoney = 0;  // gold that the player must have bought in total
    void read(Row& row) { row("needMoney", needMoney); }
};
inline const Table<AccumulateStage> accumulateStage{"Configure/config_gp/accumulate", "accumulateStage"};

// The reward for a stage, keyed as in `accumulateStage`, or for the first purchase.
struct PurchaseReward {
    std::vector<Amount> reward;
    void read(Row& row) { row("reward", reward); }
};
inline const Table<PurchaseReward> accumulateItem{"Configure/config_gp/accumulate", "accumulateItem"};
inline const Table<PurchaseReward> firstBuyReward{"Configure/config_gp/accumulate", "firstBuyReward"};

}  // namespace rules
