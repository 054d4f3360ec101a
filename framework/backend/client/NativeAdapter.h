#pragma once

#include <optional>
#include <string>

namespace framework::zelk::NativeAdapter {

std::string DeviceId();
std::string DeviceOSVersion();
std::string CurrentLocale();                // the country in lower case: "ru"
std::optional<std::string> PendingQuery();  // the part after the question mark of the link that opened the game

}  // namespace framework::zelk::NativeAdapter
