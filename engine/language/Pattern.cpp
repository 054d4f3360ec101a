/*
 * Wraps ICU regular expressions, which work on UTF-16, for callers with UTF-8 text. The
 * constructor compiles once; FoundIn and Group each start a new matcher through Search.
 */
#include "engine/language/Pattern.h"

#include <unicode/regex.h>

#include "engine/base/Error.h"

namespace engine {

namespace {

icu::UnicodeString Wide(std::string_view text) {
    return icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), static_cast<std::int32_t>(text.size())));
}

}  // namespace

struct Pattern::Compiled {
    std::unique_ptr<icu::RegexPattern> pattern;

    // The matcher refers to the given text and does not copy it, so the text must live as long as
    // the result. Running out of time sets an error and counts as no match.
    std::unique_ptr<icu::RegexMatcher> Search(const icu::UnicodeString& text) const {
        constexpr std::int32_t patience = 1'000;  // units of the library, which take about a millisecond each
        UErrorCode status = U_ZERO_ERROR;
        std::unique_ptr<icu::RegexMatcher> matcher(pattern->matcher(text, status));
        if (U_SUCCESS(status))
            matcher->setTimeLimit(patience, status);
        return U_SUCCESS(status) && matcher->find(status) && U_SUCCESS(status) ? std::move(matcher) : nullptr;
    }
};

Pattern::Pattern(std::string_view text)
    : compiled([&] {
          UErrorCode status = U_ZERO_ERROR;
          auto made = std::make_unique<Compiled>();
          made->pattern.reset(icu::RegexPattern::compile(Wide(text), 0, status));
          if (U_FAILURE(status))
              throw Error("\"" + std::string(text) + "\" is no regular expression: " + u_errorName(status));
          return made;
      }()) {}
// Defined here because the unique_ptr needs the complete Compiled to delete it.
Pattern::~Pattern() = default;

bool Pattern::FoundIn(std::string_view text) const { return compiled->Search(Wide(text)) != nullptr; }

std::optional<std::string> Pattern::Group(std::string_view text, std::string_view name) const {
    // Declared before the matcher, so that it is destroyed after it.
    const icu::UnicodeString wide = Wide(text);
    const std::unique_ptr<icu::RegexMatcher> place = compiled->Search(wide);
    if (!place)
        return {};
    UErrorCode status = U_ZERO_ERROR;
    // An unknown name sets status, the next call then does nothing, and the check below returns no
    // value.
    const std::int32_t group = compiled->pattern->groupNumberFromName(Wide(name), status);
    const icu::UnicodeString found = place->group(group, status);
    if (U_FAILURE(status))
        return {};
    std::string narrow;
    found.toUTF8String(narrow);
    return narrow;
}

}  // namespace engine
