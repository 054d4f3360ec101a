/*
 * Changes the case of UTF-8 text with ICU's CaseMap. The language matters only if it has case
 * rules of its own; otherwise the empty locale, ICU's root, is used, so the device's language has
 * no influence. If ICU reports an error, the text comes back unchanged.
 */
#include "engine/language/LetterCase.h"

#include <unicode/bytestream.h>
#include <unicode/casemap.h>
#include <unicode/stringoptions.h>

namespace engine {

std::string ChangeCase(std::string_view text, LetterCase letters, std::string_view language) {
    if (letters == LetterCase::Keep || text.empty())
        return std::string(text);
    constexpr std::string_view ownRules[] = {"tr", "az", "lt", "el", "nl", "hy"};
    std::string locale;
    for (const std::string_view code : ownRules)
        if (language.substr(0, 2) == code)
            locale = code;

    std::string changed;
    // Only a first guess, since a change of case can change the length: "ß" becomes "SS".
    changed.reserve(text.size());
    icu::StringByteSink<std::string> sink(&changed);
    const icu::StringPiece source(text.data(), static_cast<std::int32_t>(text.size()));
    UErrorCode status = U_ZERO_ERROR;
    switch (letters) {
        case LetterCase::Keep:
            break;
        case LetterCase::Upper:
            icu::CaseMap::utf8ToUpper(locale.c_str(), 0, source, sink, nullptr, status);
            break;
        case LetterCase::Lower:
            icu::CaseMap::utf8ToLower(locale.c_str(), 0, source, sink, nullptr, status);
            break;
        case LetterCase::FirstUpper:
            // The whole string counts as one word, so "hello big WORLD" becomes "Hello big WORLD";
            // Title gives "Hello Big WORLD". Without the no-lowercase option, "WORLD" would turn
            // into "world".
            icu::CaseMap::utf8ToTitle(locale.c_str(), U_TITLECASE_NO_LOWERCASE | U_TITLECASE_WHOLE_STRING, nullptr,
                                      source, sink, nullptr, status);
            break;
        case LetterCase::Title:
            icu::CaseMap::utf8ToTitle(locale.c_str(), U_TITLECASE_NO_LOWERCASE, nullptr, source, sink, nullptr, status);
            break;
    }
    return U_SUCCESS(status) ? changed : std::string(text);
}

}  // namespace engine
