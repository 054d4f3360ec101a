#pragma once

#include <cstdint>
#include <string>

namespace foundation {

// A duration in a form that can be translated: the key of a plural text, and the number for it.
struct TimedMessage {
    static constexpr char YearsKey[] = "PLURAL_YEARS", MonthKey[] = "PLURAL_MONTH", DaysKey[] = "PLURAL_DAYS",
                          HoursKey[] = "PLURAL_HOURS", MinutesKey[] = "PLURAL_MINUTES", SecondsKey[] = "PLURAL_SECONDS",
                          JustNowKey[] = "JUST_NOW";

    std::string key;
    std::int64_t valueCount = 0;

    static TimedMessage BuildYearsMessage(std::int64_t daysCount);
    static TimedMessage BuildMonthsMessage(std::int64_t daysCount);
    static TimedMessage BuildDaysMessage(std::int64_t daysCount);
    static TimedMessage BuildHoursMessage(std::int64_t hourCount);
    static TimedMessage BuildMinutesMessage(std::int64_t minutesCount);
    static TimedMessage BuildSecondsMessage(std::int64_t secondsCount);
    static TimedMessage BuildJustNowMessage();

    // These return messages like "for 3 days".
    static TimedMessage BuildDaysMessageWithPrefix(std::int64_t daysCount);
    static TimedMessage BuildHoursMessageWithPrefix(std::int64_t hourCount);
    static TimedMessage BuildMinutesMessageWithPrefix(std::int64_t minutesCount);
    static TimedMessage BuildSecondsMessageWithPrefix(std::int64_t secondsCount);

    std::string ToDebugString() const { return key + " " + std::to_string(valueCount); }
    friend bool operator==(const TimedMessage&, const TimedMessage&) = default;
};

}  // namespace foundation
