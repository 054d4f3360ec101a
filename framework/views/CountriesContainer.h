#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Record.h"

namespace engine {
struct Sprite;
}

namespace framework {

// The countries that players and clans can choose. Their lower-case codes are also the names of their flags. The first
// entry is "any country", the second the unknown one, and all others are sorted by code.
class CountriesContainer : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::string anyCountry = "any", defaultCountry = "unk", defaultCountryCodeName = "qn";
    std::vector<std::string> countries;
    std::string flags = "sprites/common/flags/";

    static constexpr int DefaultCountryIndex = 1;

    int Count() const { return static_cast<int>(countries.size()); }
    std::shared_ptr<const engine::Sprite> Flag(const std::string& code) const;
    // -1 if the list doesn't contain the country.
    static int GetCountryIndex(const std::vector<std::string>& among, const std::string& code);
    int GetCountryIndex(const std::string& code) const { return GetCountryIndex(countries, code); }
    static int GetIndexOffset(bool needAnyCountry) { return needAnyCountry ? 0 : 1; }
    std::string GetCountryCodeName(const std::string& name) const {
        return name == defaultCountry ? defaultCountryCodeName : name;
    }
    bool IsAnyCountryFlag(const std::string& code) const { return code == anyCountry; }
    // Returns the sorted list, with the important countries directly after "any" and the unknown one, in the given
    // order.
    std::vector<std::string> GetCountriesSorted(bool needAnyCountry, const std::vector<std::string>& important) const;

private:
    void Sort(std::vector<std::string>& codes, const std::vector<std::string>& important) const;
};

}  // namespace framework
