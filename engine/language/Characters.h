#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Returns the length in UTF-16 units. Limits for the length of texts count these, in the game as well as in its
// services.
std::size_t Utf16Length(std::string_view text);
// Returns the beginning of the text, at most this many units long. No character is cut in two.
std::string Utf16Cut(std::string_view text, std::size_t units);

// Returns the text's characters, each with the marks that follow it.
std::vector<std::string> TextElements(std::string_view text);
std::string_view Category(char32_t unit);  // the Unicode category, such as "Mn"; "Cs" for half of a surrogate pair
bool IsSeen(char32_t character);           // false: it shows nothing by itself, like a blank

char32_t UpperCase(char32_t character);  // by the general rules, which differ from those of Turkish, for example
char32_t NextCharacter(std::string_view text, std::size_t& at);
void Append(std::u16string& text, char32_t character);
std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view text);

}  // namespace engine
