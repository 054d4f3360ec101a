#pragma once

#include <string>
#include <string_view>

namespace engine {

enum class LetterCase { Keep, Upper, Lower, FirstUpper, Title };  // the last two leave all other letters alone

// With a language its own rules count: a Turkish "i" becomes "İ".
std::string ChangeCase(std::string_view text, LetterCase letters, std::string_view language = {});

}  // namespace engine
