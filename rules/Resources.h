// The five resources of a city, and numbers of items or units.
#pragma once

#include <cstdint>

#include "rules/Table.h"

namespace rules {

struct RES_NUM {
    enum : int { food = 1, wood, oil, steel, cash };
};

// Amounts of the five resources: a cost, a reward or a stock. A stock grows every second, so amounts may have fractions. Use
// `MathFloor` for the whole numbers that are shown and sent.
struct Resources {
    double food = 0, wood = 0, oil = 0, steel = 0, cash = 0;

    double& operator[](int resource) { return this->*member(resource); }
    double operator[](int resource) const { return this->*member(resource); }

    void read(Row& row) { row("food", food)("wood", wood)("oil", oil)("steel", steel)("cash", cash); }

    bool operator==(const Resources&) const = default;
    Resources operator*(double factor) const {
        return {food * factor, wood * factor, oil * factor, steel * factor, cash * factor};
    }
    Resources& operator+=(const Resources& more) {
        for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) (*this)[resource] += more[resource];
        return *this;
    }

    // Returns how many times a stock can pay this cost; 0 if the cost is empty.
    int64_t timesPaidBy(const Resources& stock) const;

 private:
    static double Resources::*member(int resource) {
        static constexpr double Resources::*all[] = {&Resources::food, &Resources::wood, &Resources::oil, &Resources::steel,
                                                     &Resources::cash};
        return all[resource - RES_NUM::food];
    }
};

// Multiplies a cost by a factor, such as -1 to pay it or 0.5 to refund half, and rounds toward zero.
Resources wholeShare(const Resources& cost, double factor);

// A number of items, units or the like.
struct Amount {
    int id = 0;
    int64_t num = 0;
    void read(Row& row) { row("id", id)("num", num); }
    bool operator==(const Amount&) const = default;
};

}  // namespace rules
