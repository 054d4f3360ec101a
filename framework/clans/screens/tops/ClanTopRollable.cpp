/*
 * Keeps a ranking's header in line with the chosen region and with the search. Choosing a region
 * shows or hides the ranking of countries and rolls the header down after the layout; a search
 * swaps the tabs for the search panel and rolls it up. The search handlers leave topType alone, so
 * the end of a search can restore the region. Inject has to come first, because OnStart connects
 * nothing without the search controller.
 */
#include "framework/clans/screens/tops/ClanTopRollable.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/screens/tops/CountriesTopController.h"
#include "framework/clans/screens/tops/SearchingController.h"
#include "framework/clans/screens/tops/TopSwitchController.h"
#include "framework/views/CountriesContainer.h"

namespace framework {

void ClanTopRollable::Describe(engine::Archive& archive) {
    RollableItem::Describe(archive);
    archive.Needs("Regions", topSwitch).Needs("Flag", playerCountryImage).Needs("Countries", countryTopContainer);
    // Regions is bound twice: above as the switch, and here as the object hidden during a search.
    archive.Needs("Searching", searchContainers).Needs("Regions", topTabsContainer).Needs("RollUp", rollupContainer);
    archive.Needs("Create", createClanContainer).Needs("Create/Button", createClanButton);
}

void ClanTopRollable::Inject(SearchingController& search, std::string country) {
    searching = &search;
    currentCountry = std::move(country);
}

void ClanTopRollable::OnStart() {
    if (!searching)
        return;
    searching->OnSearchingStarted.Connect(this, &ClanTopRollable::OnSearchingStarted);
    searching->OnSearchingFinished.Connect(this, &ClanTopRollable::OnSearchingFinished);
    topSwitch->OnTopTypeChanged.Connect(this, &ClanTopRollable::OnTopChanged);
    playerCountryImage->sprite =
        engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries")->Flag(currentCountry);
    CheckCreateClanButton();
    // Called directly, because OnTopChanged ignores a type equal to topType, and the header would
    // then not roll down at the start.
    SwitchTop(topSwitch->TopType());
}

void ClanTopRollable::OnTopChanged(TopType type) {
    if (type != topType)
        SwitchTop(type);
}

void ClanTopRollable::SwitchTop(TopType type) {
    topType = type;
    countryTopContainer->SetWanted(type == TopType::World);
    Start(RollDownLater());
}

void ClanTopRollable::UpdateCountriesTop(const std::vector<remote::CountryTopEntry>& entries) {
    const bool wasShown = countryTopContainer->Owner()->IsActiveSelf();
    countryTopContainer->UpdateCountriesTop(entries, false);
    // Rolls down again only if the countries have just appeared; new entries in a visible ranking
    // don't restart it.
    if (!wasShown && countryTopContainer->Owner()->IsActiveSelf())
        Start(RollDownLater());
}

// Waits for the layout, because the height depends on the new content.
engine::Task<> ClanTopRollable::RollDownLater() {
    co_await engine::EndOfFrame();
    SetRollup(false, true);
}

void ClanTopRollable::CheckCreateClanButton() { createClanContainer->SetActive(!ClanCore::Get().State.IsUserInClan()); }

void ClanTopRollable::OnSearchingStarted() {
    searchContainers->SetActive(true);
    topTabsContainer->SetActive(false);
    countryTopContainer->SetWanted(false);
    createClanContainer->SetActive(false);
    rollupContainer->SetActive(true);
    SetRollup(true, true);
}

void ClanTopRollable::OnSearchingFinished() {
    searchContainers->SetActive(false);
    topTabsContainer->SetActive(true);
    rollupContainer->SetActive(false);
    CheckCreateClanButton();
    // The type is the one from before the search, so the comparison in OnTopChanged has to be
    // bypassed here too.
    SwitchTop(topType);
}

}  // namespace framework
