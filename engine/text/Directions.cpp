#include "engine/text/Directions.h"

#include <algorithm>
#include <new>
#include <unicode/ubidi.h>
#include <unicode/ushape.h>

namespace engine {

namespace {

constexpr char16_t invisible = 0x2060;

bool MayRunLeft(char16_t unit) {
    return unit >= 0x590 && (unit <= 0x8FF || (unit >= 0x200F && unit <= 0x2067) ||
                             (unit >= 0xD802 && unit <= 0xD83B) || (unit >= 0xFB1D && unit <= 0xFEFC));
}

bool IsArabic(char16_t unit) { return unit >= 0x600 && unit <= 0x6FF; }
bool IsAlef(char16_t unit) { return unit == 0x622 || unit == 0x623 || unit == 0x625 || unit == 0x627; }
bool IsLamWithAlef(char16_t unit) { return unit >= 0xFEF5 && unit <= 0xFEFC; }
bool IsVowelSign(char16_t unit) { return (unit >= 0x64B && unit <= 0x65F) || unit == 0x670; }

}  // namespace

Directions::Directions() : whole(ubidi_open()), line(ubidi_open()) {
    if (!whole || !line)
        throw std::bad_alloc();
}

Directions::~Directions() = default;

void Directions::Close::operator()(UBiDi* text) const { ubidi_close(text); }

void Directions::Read(std::u16string& text) {
    mixed = std::any_of(text.begin(), text.end(), MayRunLeft);
    if (!mixed)
        return;
    if (std::any_of(text.begin(), text.end(), IsArabic))
        Join(text);
    UErrorCode status = U_ZERO_ERROR;
    ubidi_setPara(whole.get(), text.data(), static_cast<std::int32_t>(text.size()), UBIDI_DEFAULT_LTR, nullptr,
                  &status);
    mixed = U_SUCCESS(status) && ubidi_getDirection(whole.get()) != UBIDI_LTR;
}

// Replaces each Arabic letter by the form that it takes beside its neighbours. A lam and the alef after it become one
// form, which stands in the lam's place; the alef's place then shows nothing.
void Directions::Join(std::u16string& text) {
    const auto length = static_cast<std::int32_t>(text.size());
    UErrorCode status = U_ZERO_ERROR;
    joined.resize(text.size());
    u_shapeArabic(text.data(), length, joined.data(), length,
                  U_SHAPE_LETTERS_SHAPE | U_SHAPE_TEXT_DIRECTION_LOGICAL | U_SHAPE_LAMALEF_RESIZE, &status);
    if (U_FAILURE(status))
        return;
    auto shape = joined.begin();
    bool hasAlef = false;
    for (char16_t& unit : text) {
        if (hasAlef && IsAlef(unit)) {
            unit = invisible;
            hasAlef = false;
            continue;
        }
        hasAlef = hasAlef || (IsLamWithAlef(*shape) && !IsLamWithAlef(unit));
        if (!IsVowelSign(unit))  // vowel signs stay as they are: they stand above or below the letters
            unit = *shape;
        ++shape;
    }
}

bool Directions::RunsLeft(std::size_t place) const {
    return ubidi_getLevelAt(whole.get(), static_cast<std::int32_t>(place)) & 1;
}

bool Directions::LineRunsLeft(std::size_t begin) const {
    UErrorCode status = U_ZERO_ERROR;
    UBiDiLevel level = 0;
    ubidi_getParagraph(whole.get(), static_cast<std::int32_t>(begin), nullptr, nullptr, &level, &status);
    return level & 1;
}

void Directions::FromTheLeft(std::size_t begin, std::size_t end, const std::function<void(std::size_t place)>& take) {
    UErrorCode status = U_ZERO_ERROR;
    ubidi_setLine(whole.get(), static_cast<std::int32_t>(begin), static_cast<std::int32_t>(end), line.get(), &status);
    const int runs = ubidi_countRuns(line.get(), &status);
    if (U_FAILURE(status)) {
        for (std::size_t place = begin; place < end; ++place)
            take(place);
        return;
    }
    for (int run = 0; run < runs; ++run) {
        std::int32_t start = 0, length = 0;
        const bool left = ubidi_getVisualRun(line.get(), run, &start, &length) == UBIDI_RTL;
        for (std::int32_t i = 0; i < length; ++i)
            take(begin + static_cast<std::size_t>(left ? start + length - 1 - i : start + i));
    }
}

}  // namespace engine
