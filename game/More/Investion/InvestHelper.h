// The requests to invest in rebuilding the city. Price and income are applied together when the answer arrives.
#pragma once

#include <cstdint>
#include <functional>

namespace InvestHelper {

void getInvestInfo();
void invest(std::function<void(int64_t income)> done);

}  // namespace InvestHelper
