#pragma once

#include <cstdint>
#include <string>

#include "foundation/TimedMessage.h"

// Timestamps are whole seconds since 1970, and days are in UTC. Durations are in seconds. Their fractions are cut
// off, but 59.9999 counts as 60. To write or read dates, use engine::TimeText and engine::ParseTime.
namespace foundation::DateUtils {

constexpr int SecondsInHour = 3600;
constexpr int SecondsInDay = 86400;
constexpr int SecondsInWeek = 604800;
constexpr int DaysInWeek = 7;
constexpr int DaysInMonth = 30;
constexpr int DaysInYear = 365;

std::int64_t GetDayStartTimestamp(std::int64_t timestamp);
std::int64_t AddDays(std::int64_t timestamp, int offset);  // returns the start of the day that is `offset` days later
std::int64_t GetDaysCount(std::int64_t first, std::int64_t next);
int SecondsToFullDays(double seconds);
int SecondsToFullHours(double seconds);
int SecondsToFullMinutes(double seconds);

std::string SecondsToHHMMSS(double seconds);  // such as 25:00:00, because days count as hours
std::string SecondsToMMSS(double seconds);    // leaves out the hours: 05:00 for 01:05:00
std::string BuildHHMMSS(double time);         // returns 00:00:00 if the time is negative
std::string BuildMMSS(double time);
// Returns a text such as 05:03:09; for a day or more, such as 2{0} 05:03:09. Use engine::Format to replace {0} by the
// short word for a day.
std::string BuildDDHHMMSSWithDaysPlaceholderFlexible(double time);

// Writes the duration in a single unit, such as days. Below a minute, the message is "just now", or the number of
// seconds if `withSeconds` is set.
TimedMessage SecondsToTimedMessage(double seconds, bool withSeconds = false);
TimedMessage SecondsToTimedMessageWithPrefix(double seconds);
TimedMessage SecondsToHourTimedMessage(double seconds);
TimedMessage SecondsToSecondsTimedMessage(double seconds);

}  // namespace foundation::DateUtils
