/*
 * Cuts durations and timestamps into whole units, and writes durations as clock texts or
 * TimedMessages. Durations pass through FullSeconds, directly or through other functions, so that
 * they are all rounded alike. Clock joins the parts, and its callers decide whether days count as
 * hours. The functions for timestamps use whole numbers only, and nothing here keeps state.
 */
#include "foundation/DateUtils.h"

#include <algorithm>
#include <cmath>

namespace foundation::DateUtils {
namespace {

// Rounds to milliseconds before the fraction is cut off: 59.9999 becomes 60000 ms and then 60, but
// 59.9994 becomes 59999 ms and then 59.
std::int64_t FullSeconds(double seconds) {
    constexpr double longest = 1e15;  // with more seconds, their milliseconds may not fit into 64 bits
    if (std::isnan(seconds))
        return 0;
    return std::llround(std::clamp(seconds, -longest, longest) * 1000) / 1000;
}

struct Parts {
    std::int64_t days, hours, minutes, seconds;

    // At first, `seconds` holds the whole length, from which the other parts are taken, so it must
    // be reduced last. 93784 gives 1 day, 2 hours, 3 minutes and 4 seconds.
    explicit Parts(double length) : seconds(FullSeconds(length)) {
        days = seconds / SecondsInDay;
        hours = seconds / SecondsInHour % 24;
        minutes = seconds / 60 % 60;
        seconds %= 60;
    }
};

std::string TwoDigits(std::int64_t number) {
    const std::string digits = std::to_string(std::abs(number));
    return (number < 0 ? "-" : "") + std::string(digits.size() < 2, '0') + digits;
}

std::string Clock(std::int64_t hours, const Parts& parts) {
    return TwoDigits(hours) + ":" + TwoDigits(parts.minutes) + ":" + TwoDigits(parts.seconds);
}

}  // namespace

std::int64_t GetDayStartTimestamp(std::int64_t timestamp) {
    // The remainder is negative before 1970, so a further day is subtracted: -1 gives -86400 and
    // not 0.
    const std::int64_t sinceMidnight = timestamp % SecondsInDay;
    return timestamp - sinceMidnight - (sinceMidnight < 0 ? SecondsInDay : 0);
}

std::int64_t AddDays(std::int64_t timestamp, int offset) {
    // A 32-bit product would overflow from 24856 days on.
    return GetDayStartTimestamp(timestamp) + std::int64_t{offset} * SecondsInDay;
}

// Counts periods of 24 hours, not midnights: from 23:00 to 01:00 is 0 days. For calendar days,
// pass the starts of the days.
std::int64_t GetDaysCount(std::int64_t first, std::int64_t next) { return (next - first) / SecondsInDay; }

int SecondsToFullDays(double seconds) { return static_cast<int>(FullSeconds(seconds) / SecondsInDay); }

int SecondsToFullHours(double seconds) { return static_cast<int>(FullSeconds(seconds) / SecondsInHour); }

int SecondsToFullMinutes(double seconds) { return static_cast<int>(FullSeconds(seconds) / 60); }

std::string SecondsToHHMMSS(double seconds) { return Clock(FullSeconds(seconds) / SecondsInHour, Parts(seconds)); }

std::string SecondsToMMSS(double seconds) {
    const Parts parts(seconds);
    return TwoDigits(parts.minutes) + ":" + TwoDigits(parts.seconds);
}

std::string BuildHHMMSS(double time) { return SecondsToHHMMSS(time > 0 ? time : 0); }

std::string BuildMMSS(double time) { return SecondsToMMSS(time > 0 ? time : 0); }

std::string BuildDDHHMMSSWithDaysPlaceholderFlexible(double time) {
    const Parts parts(time);
    const std::string clock = Clock(parts.hours, parts);
    return parts.days < 1 ? clock : std::to_string(parts.days) + "{0} " + clock;
}

TimedMessage SecondsToTimedMessage(double seconds, bool withSeconds) {
    const std::int64_t whole = FullSeconds(seconds), days = whole / SecondsInDay;
    // Exactly 365 days still count as months, and exactly 30 as days. The builders for years and
    // months get the number of days, the others a number in their own unit.
    if (days > DaysInYear)
        return TimedMessage::BuildYearsMessage(days);
    if (days > DaysInMonth)
        return TimedMessage::BuildMonthsMessage(days);
    if (days >= 1)
        return TimedMessage::BuildDaysMessage(days);
    if (whole >= SecondsInHour)
        return TimedMessage::BuildHoursMessage(whole / SecondsInHour);
    if (whole >= 60)
        return TimedMessage::BuildMinutesMessage(whole / 60);
    return withSeconds ? TimedMessage::BuildSecondsMessage(whole) : TimedMessage::BuildJustNowMessage();
}

// Has no months or years, so 400 days stay 400 days.
TimedMessage SecondsToTimedMessageWithPrefix(double seconds) {
    const std::int64_t whole = FullSeconds(seconds);
    if (whole >= SecondsInDay)
        return TimedMessage::BuildDaysMessageWithPrefix(whole / SecondsInDay);
    if (whole >= SecondsInHour)
        return TimedMessage::BuildHoursMessageWithPrefix(whole / SecondsInHour);
    if (whole >= 60)
        return TimedMessage::BuildMinutesMessageWithPrefix(whole / 60);
    return TimedMessage::BuildSecondsMessageWithPrefix(whole);
}

TimedMessage SecondsToHourTimedMessage(double seconds) {
    return TimedMessage::BuildHoursMessage(FullSeconds(seconds) / SecondsInHour);
}

TimedMessage SecondsToSecondsTimedMessage(double seconds) {
    return TimedMessage::BuildSecondsMessage(FullSeconds(seconds));
}

}  // namespace foundation::DateUtils
