/*
 * Finds the borders of visible letters in UTF-8 text with ICU's character break iterator. Both
 * functions go through Look, which opens an iterator for one question and closes it again.
 */
#include "engine/language/Letters.h"

#include <algorithm>
#include <memory>
#include <unicode/ubrk.h>
#include <unicode/utext.h>

namespace engine {

template <class Find>
static std::size_t Look(std::string_view text, Find find) {
    UErrorCode status = U_ZERO_ERROR;
    const std::unique_ptr<UBreakIterator, void (*)(UBreakIterator*)> letters(
        ubrk_open(UBRK_CHARACTER, "en", nullptr, 0, &status), ubrk_close);
    UText source = UTEXT_INITIALIZER;
    // A UText over UTF-8 counts in bytes, so places need no conversion. ICU calls do nothing once
    // status holds an error, so one check after them is enough.
    utext_openUTF8(&source, text.data(), static_cast<std::int64_t>(text.size()), &status);
    ubrk_setUText(letters.get(), &source, &status);
    const int found = U_SUCCESS(status) ? find(letters.get()) : UBRK_DONE;
    utext_close(&source);
    return found == UBRK_DONE ? text.npos : static_cast<std::size_t>(found);
}

// For "e" with a combining accent, three bytes in all, the end from place 0 is 3. If there is no
// later border, the end of the text is returned.
std::size_t LetterEnd(std::string_view text, std::size_t place) {
    return std::min(text.size(), Look(text, [&](UBreakIterator* letters) {
                        return ubrk_following(letters, static_cast<std::int32_t>(place));
                    }));
}

std::size_t LetterBegin(std::string_view text, std::size_t place) {
    const std::size_t begin =
        Look(text, [&](UBreakIterator* letters) { return ubrk_preceding(letters, static_cast<std::int32_t>(place)); });
    return begin == text.npos ? 0 : begin;
}

}  // namespace engine
