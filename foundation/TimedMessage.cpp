#include "foundation/TimedMessage.h"

#include "foundation/DateUtils.h"

namespace foundation {

TimedMessage TimedMessage::BuildYearsMessage(std::int64_t daysCount) {
    return {YearsKey, daysCount / DateUtils::DaysInYear};
}

TimedMessage TimedMessage::BuildMonthsMessage(std::int64_t daysCount) {
    return {MonthKey, daysCount / DateUtils::DaysInMonth};
}

TimedMessage TimedMessage::BuildDaysMessage(std::int64_t daysCount) { return {DaysKey, daysCount}; }

TimedMessage TimedMessage::BuildHoursMessage(std::int64_t hourCount) { return {HoursKey, hourCount}; }

TimedMessage TimedMessage::BuildMinutesMessage(std::int64_t minutesCount) { return {MinutesKey, minutesCount}; }

TimedMessage TimedMessage::BuildSecondsMessage(std::int64_t secondsCount) { return {SecondsKey, secondsCount}; }

TimedMessage TimedMessage::BuildJustNowMessage() { return {JustNowKey, 0}; }

TimedMessage TimedMessage::BuildDaysMessageWithPrefix(std::int64_t daysCount) { return {"FOR_PLURAL_DAYS", daysCount}; }

TimedMessage TimedMessage::BuildHoursMessageWithPrefix(std::int64_t hourCount) {
    return {"FOR_PLURAL_HOURS", hourCount};
}

TimedMessage TimedMessage::BuildMinutesMessageWithPrefix(std::int64_t minutesCount) {
    return {"FOR_PLURAL_MINUTES", minutesCount};
}

TimedMessage TimedMessage::BuildSecondsMessageWithPrefix(std::int64_t secondsCount) {
    return {"FOR_PLURAL_SECONDS", secondsCount};
}

}  // namespace foundation
