/*
 * Checks lengths and cuts counted in UTF-16 units for UTF-8 texts, and the Unicode category of
 * single characters.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/language/Characters.h"

namespace engine {
namespace {

TEST(CharactersTest, LengthsCountUtf16UnitsAndNoCutHalvesACharacter) {
    // The emoji takes two units, so "a😀b" has 4, and a cut at 2 drops it whole. An unfinished
    // sequence at the end counts as one unit, and so does each stray byte.
    const struct {
        std::string text;
        std::size_t length;
        std::size_t units;
        std::string cut;
    } cases[] = {
        {"", 0, 5, ""},
        {"Замок", 5, 3, "Зам"},
        {"a😀b", 4, 2, "a"},
        {"a😀b", 4, 3, "a😀"},
        {"a\xF0\x9F", 2, 2, "a\xF0\x9F"},  // cut off in the middle of a character
        {"\xFF\xFEx", 3, 2, "\xFF\xFE"},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(Utf16Length(c.text), c.length) << c.text;
        EXPECT_EQ(Utf16Cut(c.text, c.units), c.cut) << c.text << " " << c.units;
        EXPECT_EQ(ToUtf16(c.text).size(), c.length) << c.text;
    }
}

TEST(CharactersTest, KnowsUnicodesCategories) {
    // Includes values that are no characters: 0xD83D is half of a surrogate pair, and 0x110000
    // lies just beyond the last code point.
    const struct {
        char32_t unit;
        std::string_view category;
    } cases[] = {{U'a', "Ll"}, {U'\uFE0F', "Mn"}, {0xD83D, "Cs"},   {U'\u200D', "Cf"},
                 {U'☺', "So"}, {U' ', "Zs"},      {0x110000, "Cn"}, {U'»', "Pf"}};
    for (const auto& c : cases)
        EXPECT_EQ(Category(c.unit), c.category) << std::hex << static_cast<unsigned>(c.unit);
}

}  // namespace
}  // namespace engine
