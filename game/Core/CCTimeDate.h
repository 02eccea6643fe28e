// Times and dates as the player reads them.
#pragma once

#include <cstdint>
#include <string>

namespace CCTimeDate {

std::string secondToString(int64_t seconds);    // "00:09:05", "1d:01:09:05"

}  // namespace CCTimeDate
