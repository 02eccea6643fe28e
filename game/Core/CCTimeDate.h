// Times and dates as the player reads them, and the moments at which a day turns.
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
Parts secondToTime(double seconds);  // all 0 for a time that has passed

std::string secondToString(double seconds);          // "00:09:05", "1d:01:09:05"
std::string secondToStringWithDHMS(double seconds);  // "1d2h", "0"
std::string getOffLineTime(double since);            // "3 hours ago", for a player who left at that moment

// "2016-07-01 08:30:00", on the player's clock or in UTC.
std::string dateToString(double epoch, bool utc = false);
int64_t dateStringToSecond(std::string_view date);  // the dates of the tables are UTC; 0 for none
std::string getEventUTCTime();                      // "08:30:00", now
std::string getTimeZone();                          // "+08:00"

}  // namespace CCTimeDate

// The first moment after `time` at which the UTC day is `offset` seconds old; 0 for 0.
double getRefreshTime(double time, double offset);
bool needRefresh(double time, double offset);  // that moment has come
