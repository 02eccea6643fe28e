// Formats and reads times and dates, and finds the time of daily refreshes.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace CCTimeDate {

constexpr int64_t SECOND = 1, MINUTE = 60, HOUR = 3600, DAY = 86400, WEEK = 7 * DAY, MONTH = 30 * DAY, YEAR = 365 * DAY;

struct Parts {
    int64_t d = 0, h = 0, m = 0, s = 0;
    bool operator==(const Parts&) const = default;
};
Parts secondToTime(double seconds);  // all 0 for negative seconds

std::string secondToString(double seconds);          // "00:09:05", "1d:01:09:05"
std::string secondToStringWithDHMS(double seconds);  // "1d2h", "0"
std::string getOffLineTime(double since);            // "3 hours ago", for a player who left the game at `since`

// "2016-07-01 08:30:00", in the time zone of the device or in UTC.
std::string dateToString(double epoch, bool utc = false);
int64_t dateStringToSecond(std::string_view date);  // a UTC date from a table; 0 if it cannot be parsed
std::string getEventUTCTime();                      // the current UTC time: "08:30:00"
std::string getTimeZone();                          // "+08:00"

}  // namespace CCTimeDate

// Returns the first moment after `time` that is `offset` seconds after midnight UTC; 0 if `time` is 0.
double getRefreshTime(double time, double offset);
bool needRefresh(double time, double offset);  // whether `getRefreshTime` has passed
