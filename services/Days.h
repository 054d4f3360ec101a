#pragma once

#include <cstdint>

namespace services {

// In seconds. Days begin at midnight in UTC, weeks on Mondays.
constexpr std::int64_t hour = 3600, day = 24 * hour, week = 7 * day;

constexpr std::int64_t WeekOf(std::int64_t time) { return (time / day + 3) / 7; }  // 1970 began on a Thursday
constexpr std::int64_t BeginOfWeek(std::int64_t time) { return (7 * WeekOf(time) - 3) * day; }

}  // namespace services
