#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Limits and places in texts count UTF-16 units, so that phones, servers and the game agree. A faulty byte counts as
// one character, the replacement sign.
std::size_t Utf16Length(std::string_view text);
std::string Utf16Cut(std::string_view text, std::size_t units);  // the beginning; never half a character

std::vector<std::string> TextElements(std::string_view text);  // each character with the marks that follow it
std::string_view Category(char32_t unit);                      // Unicode's, "Mn"; half of a pair: "Cs"
bool IsSeen(char32_t character);                               // false: it is blank, or only tells how others are shown

char32_t UpperCase(char32_t character);                          // without a language's own rules
char32_t NextCharacter(std::string_view text, std::size_t& at);  // moves on by at least one byte
void Append(std::u16string& text, char32_t character);
std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view text);

}  // namespace engine
