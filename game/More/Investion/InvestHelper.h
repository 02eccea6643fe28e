// The requests to invest in rebuilding the city. Price and income are applied together when the answer arrives.
#pragma once

#include <cstdint>

#include "game/Core/Expiring.h"

namespace InvestHelper {

void getInvestInfo();
void invest(ExpiringCallback<int64_t> done);  // `done` gets the income in gold

}  // namespace InvestHelper
