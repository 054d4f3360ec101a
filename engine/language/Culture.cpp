/*
 * Asks ICU how a language writes numbers, and keeps each answer for the rest of the run. Of and
 * MakeLocal have separate tables under one lock, because MakeLocal changes the signs so that the
 * decimal sign is a point. A code that ICU doesn't know gives the same default values as
 * Invariant. Local and SetLocal share an atomic pointer to the current entry, so reading it needs
 * no lock.
 */
#include "engine/language/Culture.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <map>
#include <memory>
#include <mutex>
#include <unicode/uloc.h>
#include <unicode/unum.h>

#include "engine/language/Characters.h"

namespace engine {

namespace {

constexpr char noBreakSpace[] = "\u00A0";

// Cultures are returned as references, so they are never removed.
struct Known {
    std::mutex lock;
    std::map<std::string, std::unique_ptr<const Culture>, std::less<>> cultures, local;
};

// Created at the first call, so it is also ready for code that runs before main.
Known& Table() {
    static Known known;
    return known;
}

std::atomic<const Culture*> local = nullptr;

std::string Symbol(const UNumberFormat& format, UNumberFormatSymbol which) {
    std::array<char16_t, 8> text;
    UErrorCode status = U_ZERO_ERROR;
    // A symbol of more than 8 units counts as a failure and gives an empty text.
    const int length = unum_getSymbol(&format, which, text.data(), text.size(), &status);
    if (U_FAILURE(status))
        return {};
    const std::string symbol = ToUtf8({text.data(), static_cast<std::size_t>(length)});
    return symbol == "\u202F" ? noBreakSpace : symbol;  // most fonts don't have the narrow blank
}

// "de_DE@numbers=latn" gives "de".
std::string_view Language(std::string_view locale) { return locale.substr(0, locale.find_first_of("_@")); }

}  // namespace

const Culture& Culture::Invariant() {
    static const Culture invariant;
    return invariant;
}

Culture Culture::Find(std::string_view code) {
    UErrorCode status = U_ZERO_ERROR;
    std::array<char, ULOC_FULLNAME_CAPACITY> name{};
    uloc_canonicalize(std::string(code).c_str(), name.data(), name.size(), &status);
    // Asks for the digits 0 to 9, so that the signs fit these even in a language with digits of
    // its own. ICU calls do nothing after a failure, so one check of `status` covers both.
    uloc_setKeywordValue("numbers", "latn", name.data(), name.size(), &status);
    if (U_FAILURE(status) || code.empty() || std::string_view(name.data()).starts_with("en_US_POSIX"))
        return {};
    const std::unique_ptr<UNumberFormat, void (*)(UNumberFormat*)> format(
        unum_open(UNUM_DECIMAL, nullptr, 0, name.data(), nullptr, &status), [](UNumberFormat* f) { unum_close(f); });
    if (U_FAILURE(status))
        return {};
    // The library uses the device's language in place of one that it doesn't know.
    const char* found = unum_getLocaleByType(format.get(), ULOC_VALID_LOCALE, &status);
    if (U_FAILURE(status) || Language(found) != Language(name.data()))
        return {};
    Culture culture;
    // "de_DE.UTF-8" becomes "de-DE".
    culture.code = code.substr(0, code.find_first_of(".@"));
    std::replace(culture.code.begin(), culture.code.end(), '_', '-');
    culture.point = Symbol(*format, UNUM_DECIMAL_SEPARATOR_SYMBOL);
    culture.comma = Symbol(*format, UNUM_GROUPING_SEPARATOR_SYMBOL);
    culture.firstGroup = std::max(0, unum_getAttribute(format.get(), UNUM_GROUPING_SIZE));
    // Indian English has a first group of 3 digits and others of 2, as in 1,23,45,678. Without a
    // second size, all groups are like the first.
    const int others = unum_getAttribute(format.get(), UNUM_SECONDARY_GROUPING_SIZE);
    culture.otherGroups = others > 0 ? others : culture.firstGroup;
    return culture;
}

const Culture& Culture::Of(std::string_view code) {
    Known& known = Table();
    const std::lock_guard guard(known.lock);
    auto found = known.cultures.find(code);
    if (found == known.cultures.end())
        found = known.cultures.emplace(code, std::make_unique<const Culture>(Find(code))).first;
    return *found->second;
}

const Culture& Culture::MakeLocal(std::string_view code) {
    Known& known = Table();
    const std::lock_guard guard(known.lock);
    auto found = known.local.find(code);
    if (found == known.local.end()) {
        Culture culture = Find(code);
        culture.point = ".";
        // German has a comma as its decimal sign and a point between groups. With the new decimal
        // sign, both would be points, so 1.234,5 becomes 1 234.5.
        if (culture.comma == ".")
            culture.comma = noBreakSpace;
        found = known.local.emplace(code, std::make_unique<const Culture>(std::move(culture))).first;
    }
    return *found->second;
}

const Culture& Culture::Local() {
    if (const Culture* known = local.load(std::memory_order_acquire))
        return *known;
    // Threads that arrive here together with the same default code get the same entry from
    // MakeLocal.
    SetLocal(uloc_getDefault());
    return *local.load();
}

// References that Local returned earlier stay valid, but still show the former culture.
void Culture::SetLocal(std::string_view code) { local.store(&MakeLocal(code)); }

}  // namespace engine
