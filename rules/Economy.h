// What the city earns, holds, eats and keeps safe. Amounts are for an hour; `levels` are those of all buildings of the kind.
#pragma once

#include "rules/Buildings.h"

namespace msg {
class UserInfo;
}

namespace rules {

// The resources in a player's record, which keeps whole units only.
Resources stockOf(const msg::UserInfo& record);
void setStock(msg::UserInfo& record, const Resources& stock);

int64_t getInCome(int kind, std::span<const int> levels, double resProdution);
double getCapacity(int kind, std::span<const int> levels, double resLimit);

// The food that the troops eat, rounded up.
int64_t getUpkeep(double eaten, double upkeepDeduce);

// What the warehouse keeps from plunder: the amount of each resource but cash, and the cash.
// Research adds its own pair of amounts.
struct Protection {
    double resources = 0, cash = 0;
};
Protection getProtect(int warehouseLevel, Protection research);

// The stock after so many seconds. What is full stops growing but is never cut down; hunger takes food down to 0.
struct Production {
    Resources inCome, capacity;
    double upkeep = 0;
};
Resources getStockAfter(Resources stock, const Production& production, double seconds);

}  // namespace rules
