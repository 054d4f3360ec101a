#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Writes a time. The pattern may contain yyyy, yy, MM, dd, HH, mm, ss, and f for tenths of a second, which are always
// 0. Everything else is written unchanged.
std::string TimeText(std::int64_t unixSeconds, std::string_view pattern, bool localZone);

// Reads times such as "2024-03-09", "2024-03-09T14:05:33.5+03:00" or "2024-03-09 14:05Z", and returns Unix seconds.
// Without a zone, the time is in the device's time zone.
std::optional<std::int64_t> ParseTime(std::string_view text);

}  // namespace engine
