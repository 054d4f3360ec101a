/*
 * Checks changes of letter case across scripts, where the language can matter and the text can
 * change its length.
 */
#include <gtest/gtest.h>

#include "engine/language/LetterCase.h"

namespace engine {
namespace {

TEST(LetterCaseTest, ChangesLettersOfAllScripts) {
    // Upper turns ß into two letters, and a Turkish i keeps its dot. FirstUpper passes over an
    // opening quotation mark to the first letter. It and Title leave the other capitals, so PvP
    // survives.
    const struct {
        std::string_view text;
        LetterCase letters;
        std::string_view language, changed;
    } cases[] = {
        {"Замок {0}, Straße", LetterCase::Upper, "", "ЗАМОК {0}, STRASSE"},
        {"ЗАМОК Ärger", LetterCase::Lower, "", "замок ärger"},
        {"золотой рудник PvP", LetterCase::FirstUpper, "ru", "Золотой рудник PvP"},
        {"«ёж и уж»", LetterCase::FirstUpper, "ru", "«Ёж и уж»"},
        {"fast PvP fights", LetterCase::Title, "en", "Fast PvP Fights"},
        {"gold mine", LetterCase::Upper, "tr-TR", "GOLD MİNE"},
        {"gold mine", LetterCase::Upper, "", "GOLD MINE"},
        {"as it Is", LetterCase::Keep, "en", "as it Is"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(ChangeCase(c.text, c.letters, c.language), c.changed);
    // The literal is split because b is a hexadecimal digit and would otherwise belong to the
    // escape before it. Only the first letter is compared, so what becomes of the faulty byte is
    // left open.
    EXPECT_EQ(ChangeCase("a\xFF"
                         "b",
                         LetterCase::Upper)
                  .substr(0, 1),
              "A")
        << "a faulty byte does no harm";
}

}  // namespace
}  // namespace engine
