/*
 * Finds with ICU's rules where a line may break. The places for the whole text are worked out on
 * the first call and reused until Forget is called, so until then each call must pass the same
 * text.
 */
#include "engine/text/LineBreaks.h"

#include <unicode/ubrk.h>

#include "engine/base/Error.h"

namespace engine {

LineBreaks::LineBreaks() {
    UErrorCode status = U_ZERO_ERROR;
    iterator.reset(ubrk_open(UBRK_LINE, "en", nullptr, 0, &status));
    if (U_FAILURE(status))
        throw Error(std::string("The rules for line breaks do not load: ") + u_errorName(status));
}

LineBreaks::~LineBreaks() = default;

void LineBreaks::Close::operator()(UBreakIterator* iterator) const { ubrk_close(iterator); }

std::size_t LineBreaks::LastBefore(const std::u16string& text, std::size_t begin, std::size_t end) {
    if (!known) {
        known = true;
        // One place more than there are units, because the end of the text counts too; `end` may
        // be at most the text's size.
        places.assign(text.size() + 1, false);
        UErrorCode status = U_ZERO_ERROR;
        ubrk_setText(iterator.get(), text.data(), static_cast<std::int32_t>(text.size()), &status);
        for (std::int32_t at = 0; U_SUCCESS(status) && at != UBRK_DONE; at = ubrk_next(iterator.get()))
            places[at] = true;
    }
    // In "to be" the places are 0, 3 and 5, so an `end` of 4 goes back to 3, behind the space.
    while (end > begin && !places[end])
        --end;
    return end;
}

}  // namespace engine
