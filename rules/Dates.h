// Reads the dates in the tables, which are in UTC.
#pragma once

#include <cstdint>
#include <ctime>
#include <string>

namespace rules {

constexpr int64_t DAY = 86400;  // seconds

// Returns the Unix time of a date such as "2016-07-01 08:30:00"; 0 if it is invalid.
inline int64_t dateToSecond(const std::string& date) {
    std::tm fields{};
    return strptime(date.c_str(), "%Y-%m-%d %H:%M:%S", &fields) ? timegm(&fields) : 0;
}

}  // namespace rules
