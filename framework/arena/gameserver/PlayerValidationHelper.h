#pragma once

#include <string>

namespace framework::PlayerValidationHelper {

constexpr const char* DefaultNickname = "CLANS_DEFAULT_NICK";
constexpr const char* ErrorShortNickname = "CLANS_ERROR_SHORT_NICKNAME";
constexpr int NicknameMinLength = 3, NicknameMaxLength = 15;  // in UTF-16 units
constexpr int NicknameMaxLengthAlert = 2;  // the counter appears when only this many characters are left

std::string DefaultNick();
std::string PlayerIdToTempNick(const std::string& playerId);  // the name of a player who hasn't chosen one yet
// the key of an error text; empty if the name is valid
std::string GetPlayerNameValidationError(const std::string& nickname);
std::string CounterOf(const std::string& nickname);  // such as "13/15"; empty if many characters are left

}  // namespace framework::PlayerValidationHelper
