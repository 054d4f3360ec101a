#include "framework/clans/screens/tops/CountriesTopController.h"

#include "engine/assets/Assets.h"
#include "engine/objects/Object.h"
#include "engine/translations/TextTable.h"
#include "framework/clans/panels/widgets/CountryTopView.h"
#include "framework/views/CountriesContainer.h"

namespace framework {

void CountriesTopController::UpdateCountriesTop(const std::vector<remote::CountryTopEntry>& entries, bool withNames) {
    const auto countries = engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries");
    const std::vector<CountryTopView*> views = Owner()->GetBelow<CountryTopView>();
    for (std::size_t i = 0; i < views.size(); ++i) {
        views[i]->Owner()->SetActive(i < entries.size());
        if (i < entries.size())
            views[i]->SetView(countries->Flag(entries[i].name),
                              withNames ? engine::TextTable::Get().Find(entries[i].name) : std::string());
    }
    hasCountryTop = !views.empty() && !entries.empty();
    SetWanted(isWanted);
}

void CountriesTopController::SetWanted(bool next) {
    isWanted = next;
    Owner()->SetActive(isWanted && hasCountryTop);
}

}  // namespace framework
