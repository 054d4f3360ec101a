#pragma once

#include <optional>
#include <string>

// What the backend wants to know of the phone.
namespace framework::zelk::NativeAdapter {

std::string DeviceId();
std::string DeviceOSVersion();
std::string CurrentLocale();                // the country, in small letters: "ru"
std::optional<std::string> PendingQuery();  // of the link that opened the game, behind its question mark

}  // namespace framework::zelk::NativeAdapter
