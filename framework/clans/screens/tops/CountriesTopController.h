#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "remote/clans/ClanTops.h"

namespace framework {

// The countries with the best clans, above the world's ranking.
class CountriesTopController : public engine::Component {
public:
    // As many as there is room for; none: the strip goes.
    void UpdateCountriesTop(const std::vector<remote::CountryTopEntry>& entries, bool withNames = true);
    void SetWanted(bool isWanted);  // only the whole world has countries
    bool HasCountryTop() const { return hasCountryTop; }

private:
    bool hasCountryTop = false, isWanted = false;
};

}  // namespace framework
