// The dates of the tables, which are UTC.
#pragma once

#include <cstdint>
#include <ctime>
#include <string>

namespace rules {

constexpr int64_t DAY = 86400;  // seconds

// Of "2016-07-01 08:30:00"; 0 for what is no date.
inline int64_t dateToSecond(const std::string& date) {
    std::tm fields{};
    return strptime(date.c_str(), "%Y-%m-%d %H:%M:%S", &fields) ? timegm(&fields) : 0;
}

}  // namespace rules
