#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// The pattern knows yyyy yy MM dd HH mm ss and f, tenths of a second; everything else is written as it stands.
std::string TimeText(std::int64_t unixSeconds, std::string_view pattern, bool localZone);

// "2024-03-09", "2024-03-09T14:05:33.5+03:00", "2024-03-09 14:05Z": Unix seconds. Without a zone: the device's.
std::optional<std::int64_t> ParseTime(std::string_view text);

}  // namespace engine
