#pragma once

#include <string>
#include <string_view>

namespace engine {

// FirstUpper and Title only change letters to upper case: the first letter of the text, or that of each word.
enum class LetterCase { Keep, Upper, Lower, FirstUpper, Title };

// If a language is given, its own rules are used: in Turkish, "i" becomes "İ".
std::string ChangeCase(std::string_view text, LetterCase letters, std::string_view language = {});

}  // namespace engine
