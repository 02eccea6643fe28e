/*
 * Computes what a city produces, stores, eats and protects, and moves its stock forward in time.
 * Building effects come from the level tables, and research or buffs are applied on top. The stock
 * is calculated in doubles and loses its fractions only when `setStock` writes it to the record.
 */
#include "rules/Economy.h"

#include <algorithm>

#include "proto/user.pb.h"
#include "rules/Numbers.h"

namespace rules {

Resources stockOf(const msg::UserInfo& record) {
    return {double(record.food()), double(record.wood()), double(record.oil()), double(record.steel()), double(record.cash())};
}

void setStock(msg::UserInfo& record, const Resources& stock) {
    record.set_food(MathFloor(stock.food));
    record.set_wood(MathFloor(stock.wood));
    record.set_oil(MathFloor(stock.oil));
    record.set_steel(MathFloor(stock.steel));
    record.set_cash(MathFloor(stock.cash));
}

int64_t getInCome(int kind, std::span<const int> levels, double resProdution) {
    return buildingList.at(kind).produce ? MathFloor(getEffect(kind, levels) * (1 + resProdution)) : 0;
}

double getCapacity(int kind, std::span<const int> levels, double resLimit) { return getEffect(kind, levels, 1) + resLimit; }

// The buff divides rather than subtracts: 100 eaten with a deduction of 0.25 costs 80.
int64_t getUpkeep(double eaten, double upkeepDeduce) { return MathCeil(eaten / (1 + upkeepDeduce)); }

Protection getProtect(int warehouseLevel, Protection research) {
    return {getEffect(BUILDING_ID_STORE_HOUSE, warehouseLevel) + research.resources,
            buffAmount(getLevelBonus(BUILDING_ID_STORE_HOUSE, warehouseLevel)) + research.cash};
}

Resources getStockAfter(Resources stock, const Production& production, double seconds) {
    // Relies on the `RES_NUM` values being consecutive from food to cash.
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) {
        double& amount = stock[resource];
        double net = production.inCome[resource] - (resource == RES_NUM::food ? production.upkeep : 0);
        double gain = seconds * net / 3600;
        // Losses are handled before the capacity is looked at, so a stock above its capacity still
        // shrinks.
        if (gain < 0) amount = std::max(amount + gain, 0.0);
        else if (amount < production.capacity[resource]) amount = std::min(amount + gain, production.capacity[resource]);
    }
    return stock;
}

}  // namespace rules
