/*
 * Keeps the list of country codes in a fixed order and finds indexes and flags in it. Describe
 * sorts the list once it has been read, and the other methods rely on that order, above all on
 * "any" being first.
 */
#include "framework/views/CountriesContainer.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/language/LetterCase.h"
#include "engine/picture/Sprite.h"

namespace framework {

void CountriesContainer::Describe(engine::Archive& archive) {
    archive("anyCountry", anyCountry)("defaultCountry", defaultCountry);
    archive("defaultCountryCodeName", defaultCountryCodeName)("countries", countries)("flags", flags);
    if (archive.Reading())
        Sort(countries, {});
}

// An unknown code gets the flag of defaultCountry. With the default folder, "DE" loads
// sprites/common/flags/de if "de" is in the list.
std::shared_ptr<const engine::Sprite> CountriesContainer::Flag(const std::string& code) const {
    const int index = GetCountryIndex(code);
    const std::string& known = index < 0 ? defaultCountry : countries[index];
    return engine::Assets::Get().LoadNow<engine::Sprite>(flags + known);
}

int CountriesContainer::GetCountryIndex(const std::vector<std::string>& among, const std::string& code) {
    // The code "tw" shares the entry of "cn".
    const std::string wanted = code == "tw" ? "cn" : engine::ChangeCase(code, engine::LetterCase::Lower);
    const auto found = std::find(among.begin(), among.end(), wanted);
    return found == among.end() ? -1 : static_cast<int>(found - among.begin());
}

std::vector<std::string> CountriesContainer::GetCountriesSorted(bool needAnyCountry,
                                                                const std::vector<std::string>& important) const {
    // Without "any" the copy starts at the second entry. The minimum keeps the start within an
    // empty list, where an offset of 1 would pass the end.
    std::vector<std::string> sorted(countries.begin() + std::min(GetIndexOffset(needAnyCountry), Count()),
                                    countries.end());
    Sort(sorted, important);
    return sorted;
}

void CountriesContainer::Sort(std::vector<std::string>& codes, const std::vector<std::string>& important) const {
    const auto rank = [&](const std::string& code) {
        if (code == anyCountry)
            return -2;
        if (code == defaultCountry)
            return -1;
        // With important = {us, de}, us ranks 0, de 1 and all the rest 2, the size of the list.
        // Equal ranks are then ordered by code.
        return static_cast<int>(std::find(important.begin(), important.end(), code) - important.begin());
    };
    std::sort(codes.begin(), codes.end(), [&](const std::string& a, const std::string& b) {
        const int first = rank(a), second = rank(b);
        return first == second ? a < b : first < second;
    });
}

}  // namespace framework
