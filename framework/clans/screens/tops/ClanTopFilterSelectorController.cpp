/*
 * Fills two dropdowns, for the kind of ranking and for its period, and turns a choice into an
 * event with a typed value. The ranking options depend on the tab and the country, so
 * ToggleDropDownTopTypeItem rebuilds them, with places holding the type behind each option.
 * ResetTopType brings the dropdown, the flag and topType into line without an event.
 */
#include "framework/clans/screens/tops/ClanTopFilterSelectorController.h"

#include <algorithm>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Dropdown.h"
#include "framework/views/CountriesContainer.h"

namespace framework {

void ClanTopFilterSelectorController::Describe(engine::Archive& archive) {
    archive.Needs("Region", topTypeSelector).Needs("Period", dateSelector).Needs("Region/Face/Flag", flag);
}

void ClanTopFilterSelectorController::OnStart() {
    dateSelector->options.clear();
    for (const char* key : {"TOP_THIS_SEASON", "TOP_THIS_WEEK", "TOP_TODAY"})
        dateSelector->options.push_back({engine::TextTable::Get().Find(key), nullptr});
    dateSelector->Refresh();
    // The index is cast to DateType, so the keys above must stay in the order of its values.
    dateSelector->onChanged.Connect(this, [this](int at) { DateTypeChanged.Raise(static_cast<DateType>(at)); });
    topTypeSelector->onChanged.Connect(this, [this](int at) {
        ResetTopType(places[static_cast<std::size_t>(at)]);
        TopTypeChanged.Raise(topType);
    });
}

void ClanTopFilterSelectorController::ToggleDropDownTopTypeItem(bool isClans, std::string localCountry) {
    isClanTop = isClans;
    country = std::move(localCountry);
    UpdateRegionOptions();
    ResetTopType(topType);
}

void ClanTopFilterSelectorController::UpdateRegionOptions() {
    using enum framework::TopType;
    const engine::TextTable& texts = engine::TextTable::Get();
    // places and the options grow together, so an index means the same in both. With a country,
    // clans get Local at 0, World at 1 and Recommendations at 2; without one, World is 0 and
    // Recommendations 1.
    places.clear();
    topTypeSelector->options.clear();
    const auto offer = [&](framework::TopType place, const std::string& key,
                           std::shared_ptr<const engine::Sprite> image = {}) {
        places.push_back(place);
        topTypeSelector->options.push_back({texts.Find(key), std::move(image)});
    };
    flag->sprite = engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries")->Flag(country);
    if (!country.empty())
        offer(Local, country, flag->sprite);
    offer(World, "TOP_ALL_THE_WORLD");
    if (isClanTop)
        offer(Recommendations, "TOP_FOR_YOU");
}

void ClanTopFilterSelectorController::ResetTopType(framework::TopType type) {
    // A type that isn't offered becomes World, which UpdateRegionOptions adds in every case:
    // Recommendations turns into World when the players' tab opens.
    topType = std::ranges::count(places, type) > 0 ? type : framework::TopType::World;
    const auto at = std::ranges::find(places, topType) - places.begin();
    topTypeSelector->SetValue(static_cast<int>(at), false);
    flag->Owner()->SetActive(topType == framework::TopType::Local);
}

}  // namespace framework
