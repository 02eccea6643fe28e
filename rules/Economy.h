// Income, capacity, upkeep and protection of the city's resources. Income and upkeep are per hour; `levels` has the levels of all
// buildings of the kind.
#pragma once

#include "rules/Buildings.h"

namespace msg {
class UserInfo;
}

namespace rules {

// Read and write the resources in a player's record, which has whole numbers only.
Resources stockOf(const msg::UserInfo& record);
void setStock(msg::UserInfo& record, const Resources& stock);

int64_t getInCome(int kind, std::span<const int> levels, double resProdution);
double getCapacity(int kind, std::span<const int> levels, double resLimit);

// Returns the food that the troops eat, after the upkeep buff, rounded up.
int64_t getUpkeep(double eaten, double upkeepDeduce);

// The amounts that attackers cannot plunder: of each resource except cash, and of cash. `research` is the part that comes from
// research.
struct Protection {
    double resources = 0, cash = 0;
};
Protection getProtect(int warehouseLevel, Protection research);

struct Production {
    Resources inCome, capacity;
    double upkeep = 0;
};
// Returns the stock after so many seconds. A resource at or above its capacity stops growing, but is not reduced. If the troops
// eat more than the city produces, food shrinks, at worst to 0.
Resources getStockAfter(Resources stock, const Production& production, double seconds);

}  // namespace rules
