#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "remote/clans/ClanTops.h"

namespace framework {

class CountriesTopController : public engine::Component {
public:
    // Shows as many countries as there is room for. Without entries the strip is hidden.
    void UpdateCountriesTop(const std::vector<remote::CountryTopEntry>& entries, bool withNames = true);
    void SetWanted(bool isWanted);  // isWanted: true for the world's ranking, the only one with this strip
    bool HasCountryTop() const { return hasCountryTop; }

private:
    bool hasCountryTop = false, isWanted = false;
};

}  // namespace framework
