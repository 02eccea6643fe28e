/*
 * Turns durations and epoch times, both in seconds, into text, and computes daily refreshes.
 * `secondToTime` splits a duration into parts for the two duration formats, while dates pass
 * through `calendar` and `formatted`. Refreshes count days in multiples of DAY since the epoch, so
 * they do not depend on the device's time zone.
 */
#include "game/Core/CCTimeDate.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <ctime>

#include "game/Core/CCTranslater.h"
#include "game/Core/System.h"
#include "rules/Dates.h"
#include "rules/Numbers.h"

namespace {

std::tm calendar(double epoch, bool utc) {
    // Rounds down, not towards zero: -0.5 belongs to second -1.
    auto seconds = static_cast<std::time_t>(std::floor(epoch));
    std::tm fields{};
    utc ? gmtime_r(&seconds, &fields) : localtime_r(&seconds, &fields);
    return fields;
}

std::array<const char*, 4> units() {
    if (CCTranslater::language() == "Ru") return {"д", "ч", "м", "с"};
    return {"d", "h", "m", "s"};
}

std::string formatted(const char* format, const std::tm& time) {
    char text[80];
    // `strftime` returns the length written, or 0 if the text does not fit, which gives an empty
    // string.
    return {text, std::strftime(text, sizeof text, format, &time)};
}

}  // namespace

namespace CCTimeDate {

Parts secondToTime(double seconds) {
    int64_t left = std::max<int64_t>(0, rules::MathFloor(seconds));
    // 93784 seconds give 1 day, 2 hours (26 % 24), 3 minutes (1563 % 60) and 4 seconds.
    return {left / DAY, left / HOUR % 24, left / MINUTE % 60, left % 60};
}

std::string secondToString(double seconds) {
    Parts time = secondToTime(seconds);
    char text[40];
    std::snprintf(text, sizeof text, "%02d:%02d:%02d", int(time.h), int(time.m), int(time.s));
    return (time.d ? std::to_string(time.d) + units()[0] + ":" : "") + text;
}

std::string secondToStringWithDHMS(double seconds) {
    Parts time = secondToTime(seconds);
    auto [d, h, m, s] = units();
    std::string text;
    // Leaves out parts that are 0, so 3605 seconds give "1h5s" in English.
    for (auto [number, unit] : {std::pair{time.d, d}, {time.h, h}, {time.m, m}, {time.s, s}})
        if (number) text += std::to_string(number) + unit;
    return text.empty() ? "0" : text;
}

std::string getOffLineTime(double since) {
    // Otherwise a `since` of 0 would show the days since 1970.
    if (since == 0) return GetLanByKey("%d天前", 20);
    auto gone = int64_t(System::getEpochTime() - since);
    // Less than a minute, or a `since` ahead of the clock, counts as 1 minute.
    if (gone < HOUR) return GetLanByKey("%d分钟前", std::max<int64_t>(1, gone / MINUTE));
    if (gone < DAY) return GetLanByKey("%d小时前", gone / HOUR);
    return GetLanByKey("%d天前", gone / DAY);
}

std::string dateToString(double epoch, bool utc) { return formatted("%Y-%m-%d %H:%M:%S", calendar(epoch, utc)); }

int64_t dateStringToSecond(std::string_view date) { return rules::dateToSecond(std::string(date)); }

std::string getEventUTCTime() { return formatted("%H:%M:%S", calendar(System::getEpochTime(), true)); }

// "%z" gives "+0800"; the colon goes in after the third character.
std::string getTimeZone() { return formatted("%z", calendar(System::getEpochTime(), false)).insert(3, ":"); }

}  // namespace CCTimeDate

double getRefreshTime(double time, double offset) {
    if (time == 0) return 0;
    double midnight = std::floor(time / CCTimeDate::DAY) * CCTimeDate::DAY;
    // With an offset of 3600, 00:30 gives 01:00 on the same day, but 01:00 itself gives 01:00 on
    // the next.
    return midnight + offset + (time - midnight < offset ? 0 : CCTimeDate::DAY);
}
// A `time` of 0 yields 0, which has long passed, so a refresh is due at once.
bool needRefresh(double time, double offset) { return getRefreshTime(time, offset) <= System::getEpochTime(); }
