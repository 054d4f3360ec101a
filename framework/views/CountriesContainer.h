#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Record.h"

namespace engine {
struct Sprite;
}

namespace framework {

// The countries that players and clans come from, by the lower-case codes that their flags are named after: any country
// first, then the unknown one, then all others by code.
class CountriesContainer : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::string anyCountry = "any", defaultCountry = "unk", defaultCountryCodeName = "qn";
    std::vector<std::string> countries;
    std::string flags = "sprites/common/flags/";

    static constexpr int DefaultCountryIndex = 1;

    int Count() const { return static_cast<int>(countries.size()); }
    std::shared_ptr<const engine::Sprite> Flag(const std::string& code) const;
    static int GetCountryIndex(const std::vector<std::string>& among, const std::string& code);  // -1: not there
    int GetCountryIndex(const std::string& code) const { return GetCountryIndex(countries, code); }
    static int GetIndexOffset(bool needAnyCountry) { return needAnyCountry ? 0 : 1; }
    std::string GetCountryCodeName(const std::string& name) const {
        return name == defaultCountry ? defaultCountryCodeName : name;
    }
    bool IsAnyCountryFlag(const std::string& code) const { return code == anyCountry; }
    // The important ones follow any and unknown, in their order.
    std::vector<std::string> GetCountriesSorted(bool needAnyCountry, const std::vector<std::string>& important) const;

private:
    void Sort(std::vector<std::string>& codes, const std::vector<std::string>& important) const;
};

}  // namespace framework
