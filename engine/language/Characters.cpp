/*
 * Measures, cuts, splits and converts Unicode text with the help of ICU. The functions that take
 * UTF-8 step through it with NextCharacter, which moves `at` past at least one byte and returns
 * U+FFFD for a broken sequence, so their loops also end for damaged text.
 */
#include "engine/language/Characters.h"

#include <array>
#include <cstdint>
#include <unicode/uchar.h>
#include <unicode/utf16.h>
#include <unicode/utf8.h>

namespace engine {

namespace {

// The macro doesn't check the character, so it must be a valid one. ToUtf8 ensures this by
// replacing unpaired surrogates first.
void Append(std::string& text, char32_t character) {
    std::array<std::uint8_t, U8_MAX_LENGTH> bytes;
    std::size_t length = 0;
    U8_APPEND_UNSAFE(bytes.data(), length, character);
    text.append(reinterpret_cast<const char*>(bytes.data()), length);
}

bool IsMark(char32_t character) { return U_GET_GC_MASK(character) & U_GC_M_MASK; }

// Marks, format and control characters and unassigned ones can't carry a mark that follows.
bool StandsAlone(char32_t character) {
    return U_GET_GC_MASK(character) & (U_GC_M_MASK | U_GC_CF_MASK | U_GC_CC_MASK | U_GC_CN_MASK);
}

}  // namespace

char32_t NextCharacter(std::string_view text, std::size_t& at) {
    const auto* bytes = reinterpret_cast<const std::uint8_t*>(text.data());
    UChar32 character;
    U8_NEXT_OR_FFFD(bytes, at, text.size(), character);
    return static_cast<char32_t>(character);
}

char32_t UpperCase(char32_t character) { return static_cast<char32_t>(u_toupper(static_cast<UChar32>(character))); }

std::size_t Utf16Length(std::string_view text) {
    std::size_t units = 0;
    for (std::size_t at = 0; at < text.size();)
        units += NextCharacter(text, at) > 0xFFFF ? 2 : 1;
    return units;
}

std::string Utf16Cut(std::string_view text, std::size_t units) {
    std::size_t end = 0;
    // `end` moves only after a character has fitted, since `break` skips that step. With 2 units,
    // "a" and U+1F600 give "a": one unit is left, but the second character needs two.
    for (std::size_t at = 0; at < text.size(); end = at) {
        const std::size_t needed = NextCharacter(text, at) > 0xFFFF ? 2 : 1;
        if (needed > units)
            break;
        units -= needed;
    }
    return std::string(text.substr(0, end));
}

std::vector<std::string> TextElements(std::string_view text) {
    std::vector<std::string> elements;
    bool takesMarks = false;
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t begin = at;
        const char32_t character = NextCharacter(text, at);
        const std::string_view bytes = text.substr(begin, at - begin);
        // A mark leaves `takesMarks` as it is, so a letter collects several marks. At the start of
        // the text, each mark becomes an element of its own.
        if (takesMarks && IsMark(character)) {
            elements.back() += bytes;
        } else {
            elements.emplace_back(bytes);
            takesMarks = !StandsAlone(character);
        }
    }
    return elements;
}

std::string_view Category(char32_t unit) {
    static constexpr std::string_view names[] = {"Cn", "Lu", "Ll", "Lt", "Lm", "Lo", "Mn", "Me", "Mc", "Nd",
                                                 "Nl", "No", "Zs", "Zl", "Zp", "Cc", "Cf", "Co", "Cs", "Pd",
                                                 "Ps", "Pe", "Pc", "Po", "Sm", "Sc", "Sk", "So", "Pi", "Pf"};
    // The result of u_charType is the index, so the names must keep ICU's order, in which 1 is
    // "Lu". This checks only their number.
    static_assert(std::size(names) == U_CHAR_CATEGORY_COUNT);
    return names[u_charType(static_cast<UChar32>(unit))];
}

bool IsSeen(char32_t character) {
    constexpr char32_t emptyBraille = 0x2800;
    const auto known = static_cast<UChar32>(character);
    // ICU counts the empty Braille pattern as graphic. The last test excludes characters such as
    // U+3164, a letter by category that is normally invisible.
    return u_isgraph(known) && character != emptyBraille &&
           !u_hasBinaryProperty(known, UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
}

void Append(std::u16string& text, char32_t character) {
    // U+1F600, for example, becomes 0xD83D and 0xDE00.
    if (character > 0xFFFF)
        text += {static_cast<char16_t>(U16_LEAD(character)), static_cast<char16_t>(U16_TRAIL(character))};
    else
        text += static_cast<char16_t>(character);
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    // Enough for any input, because no character has more UTF-16 units than UTF-8 bytes. In
    // ToUtf8, the same size is only a start, as one unit can need 3 bytes.
    units.reserve(text.size());
    for (std::size_t at = 0; at < text.size();)
        Append(units, NextCharacter(text, at));
    return units;
}

std::string ToUtf8(std::u16string_view text) {
    std::string bytes;
    bytes.reserve(text.size());
    for (std::size_t at = 0; at < text.size();) {
        UChar32 character;
        U16_NEXT_OR_FFFD(text.data(), at, text.size(), character);
        Append(bytes, static_cast<char32_t>(character));
    }
    return bytes;
}

}  // namespace engine
