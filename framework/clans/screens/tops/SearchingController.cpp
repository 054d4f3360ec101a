#include "framework/clans/screens/tops/SearchingController.h"

#include "engine/assets/Assets.h"
#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "framework/clans/ClanCore.h"
#include "framework/core/IGameAdapter.h"
#include "framework/uikit/controls/InputFields.h"
#include "framework/views/BaseCountrySelector.h"
#include "framework/views/CountriesContainer.h"

namespace framework {

void SearchingController::Describe(engine::Archive& archive) {
    archive.Needs("Field", clanNameInputField).Needs("Country", countrySelector).Needs("Start", startSearchButton);
    archive.Needs("Private/Switch", publicClanToggle).Needs("Strong/Switch", canJoinToggle);
    archive.Needs("Inactive", inactiveSearchButton);
}

void SearchingController::OnCreate() {
    startSearchButton->onClick.Connect(this, &SearchingController::SearchNotify);
    clanNameInputField->onEndEdit.Connect(this, [this](const std::string&) {
        if (clanNameInputField->IsSubmitNow() && startSearchButton->Owner()->IsActiveSelf())
            SearchNotify();
    });
    clanNameInputField->onChanged.Connect(this, [this](const std::string&) { CheckSearchButtonActivity(); });
    for (engine::Toggle* filter : {publicClanToggle.Get(), canJoinToggle.Get()})
        filter->onChanged.Connect(this, [this](bool) { CheckSearchButtonActivity(); });
    countrySelector->OnCountryChange.Connect(this, [this](const std::string&) { CheckSearchButtonActivity(); });
}

void SearchingController::EnableSearch() {
    isSearchEnabled = true;
    Owner()->SetActive(true);
    clanNameInputField->SetValue("");
    clanNameInputField->Focus();
    publicClanToggle->SetOn(true);
    canJoinToggle->SetOn(true);
    Start(PostInitialize());
    OnSearchingStarted.Raise();
}

// Fills the list of flags, once the layout has given it its size.
engine::Task<> SearchingController::PostInitialize() {
    co_await engine::EndOfFrame();
    const std::string home = ClanCore::Get().Game().Country(), own = home.empty() ? "any" : home;
    if (!std::exchange(countrySelectorInitiated, true)) {
        const ClanPtr clan = ClanCore::Get().State.OwnClan();
        std::vector<std::string> first;  // the countries that the player probably looks for
        if (!home.empty())
            first.push_back(home);
        if (clan && clan->Country != home)
            first.push_back(clan->Country);
        countrySelector->Inject(engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries"), first);
        countrySelector->Initiate(own);
    } else {
        countrySelector->Select(own);
    }
    CheckSearchButtonActivity();
}

void SearchingController::CloseSearch() {
    if (!std::exchange(isSearchEnabled, false))
        return;
    Owner()->SetActive(false);
    OnSearchingFinished.Raise();
}

bool SearchingController::IsInputFocused() const { return clanNameInputField->Focused(); }

// A toggle that is on removes a condition, so that more clans are found.
ClanSearch SearchingController::Wanted() const {
    const std::string& country = countrySelector->Selected();
    return {.search = clanNameInputField->Value(),
            .country = country == "any" ? "" : country,
            .publicOnly = !publicClanToggle->IsOn(),
            .canJoin = !canJoinToggle->IsOn()};
}

void SearchingController::SearchNotify() { OnSearchParamsChanged.Raise(Wanted()); }

// Without any condition the search needs a name, because there are too many clans in the world.
void SearchingController::CheckSearchButtonActivity() {
    const ClanSearch wanted = Wanted();
    const bool isFiltered = !wanted.country.empty() || wanted.publicOnly || wanted.canJoin;
    const bool canSearch = isFiltered || wanted.CanSearch();
    startSearchButton->Owner()->SetActive(canSearch);
    inactiveSearchButton->SetActive(!canSearch);
}

}  // namespace framework
