#pragma once

#include <string>

// The names that players give themselves.
namespace framework::PlayerValidationHelper {

constexpr const char* DefaultNickname = "CLANS_DEFAULT_NICK";
constexpr const char* ErrorShortNickname = "CLANS_ERROR_SHORT_NICKNAME";
constexpr int NicknameMinLength = 3, NicknameMaxLength = 15;  // UTF-16 units
constexpr int NicknameMaxLengthAlert = 2;                     // so few letters before the end he sees how many he has

std::string DefaultNick();
std::string PlayerIdToTempNick(const std::string& playerId);            // until he has chosen one
std::string GetPlayerNameValidationError(const std::string& nickname);  // a key; empty: it is a name
std::string CounterOf(const std::string& nickname);                     // "13/15"; empty: there is room enough

}  // namespace framework::PlayerValidationHelper
