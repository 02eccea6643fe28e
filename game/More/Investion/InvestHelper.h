// Asks when the city can be rebuilt, and invests in it. An investment is booked as a whole when its answer comes.
#pragma once

#include <cstdint>
#include <functional>

namespace InvestHelper {

void getInvestInfo();
void invest(std::function<void(int64_t income)> done);

}  // namespace InvestHelper
