// Requests of the investment in rebuilding the city. Price and income of an investment are applied together when the answer
// arrives.
#pragma once

#include <cstdint>
#include <functional>

namespace InvestHelper {

void getInvestInfo();
void invest(std::function<void(int64_t income)> done);

}  // namespace InvestHelper
