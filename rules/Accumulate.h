// What buying gold brings on top: once for the first purchase, and a reward for each stage of all that was ever bought.
#pragma once

#include "rules/Resources.h"

namespace rules {

struct AccumulateStage {
    int64_t needMoney = 0;  // gold bought in all
    void read(Row& row) { row("needMoney", needMoney); }
};
inline const Table<AccumulateStage> accumulateStage{"Configure/config_gp/accumulate", "accumulateStage"};

struct PurchaseReward {
    std::vector<Amount> reward;
    void read(Row& row) { row("reward", reward); }
};
inline const Table<PurchaseReward> accumulateItem{"Configure/config_gp/accumulate", "accumulateItem"};  // by stage
inline const Table<PurchaseReward> firstBuyReward{"Configure/config_gp/accumulate", "firstBuyReward"};

}  // namespace rules
