#pragma once

#include <cstdint>
#include <string>

namespace framework::ValidateHelper {

inline std::string PlaceToSlimString(std::int64_t place) { return place > 0 ? std::to_string(place) : "?"; }
inline std::string PlaceToString(std::int64_t place) { return "#" + PlaceToSlimString(place); }
inline std::string FormatClanTag(const std::string& tag) { return tag.empty() || tag[0] == '#' ? tag : "#" + tag; }

inline constexpr const char* unknownCountry = "unk";  // the country of players who haven't chosen one
inline std::string ValidateCountry(const std::string& country) { return country.empty() ? unknownCountry : country; }
std::string ToMessageDate(std::int64_t time);  // "18:05:09 12.24", in the player's time zone

// the key of an error text; empty if the name is valid
std::string GetClanNameValidationError(const std::string& name);

}  // namespace framework::ValidateHelper
