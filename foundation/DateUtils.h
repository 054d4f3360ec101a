#pragma once

#include <cstdint>
#include <string>

#include "foundation/TimedMessage.h"

// Days, and how long something lasts, in words and on a clock. Time stamps are whole seconds since 1970, days are
// UTC's. Lengths of time are seconds, taken to the nearest millisecond before anything is cut off.
// Dates in words are engine::TimeText and engine::ParseTime.
namespace foundation::DateUtils {

constexpr int SecondsInHour = 3600;
constexpr int SecondsInDay = 86400;
constexpr int SecondsInWeek = 604800;
constexpr int DaysInWeek = 7;
constexpr int DaysInMonth = 30;
constexpr int DaysInYear = 365;

std::int64_t GetDayStartTimestamp(std::int64_t timestamp);
std::int64_t AddDays(std::int64_t timestamp, int offset);  // the start of the day so many days later
std::int64_t GetDaysCount(std::int64_t first,
                          std::int64_t next);  // whole days between them; below 0 when `next` is earlier
int SecondsToFullDays(double seconds);
int SecondsToFullHours(double seconds);
int SecondsToFullMinutes(double seconds);

std::string SecondsToHHMMSS(double seconds);  // 25:00:00
std::string SecondsToMMSS(double seconds);    // without the hours
std::string BuildHHMMSS(double time);         // 00:00:00 once the time is over
std::string BuildMMSS(double time);
// 05:03:09, and from one day on 2{0} 05:03:09: format it once more with the short word for a day.
std::string BuildDDHHMMSSWithDaysPlaceholderFlexible(double time);

// The largest unit that fits; below a minute "just now" or, when asked for, the seconds.
TimedMessage SecondsToTimedMessage(double seconds, bool withSeconds = false);
TimedMessage SecondsToTimedMessageWithPrefix(double seconds);
TimedMessage SecondsToHourTimedMessage(double seconds);
TimedMessage SecondsToSecondsTimedMessage(double seconds);

}  // namespace foundation::DateUtils
