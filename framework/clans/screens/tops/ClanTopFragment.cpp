/*
 * Runs the screen with the rankings of clans and of players, and connects the tabs, the filter,
 * the search and the two lists. A choice in the filter goes to both lists, whichever is visible,
 * so a change of tab keeps it. ShowHeader then reads the type back from the visible list and sets
 * the header, filter, body and countries to match, so it must run after each change of tab, type
 * or search. A change of the player's clan ends the search and reloads.
 */
#include "framework/clans/screens/tops/ClanTopFragment.h"

#include <utility>

#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanErrorCodes.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/screens/tops/ClanTopFilterSelectorController.h"
#include "framework/clans/screens/tops/ClanTopListController.h"
#include "framework/clans/screens/tops/CountriesTopController.h"
#include "framework/clans/screens/tops/PlayerTopListController.h"
#include "framework/clans/screens/tops/SearchingController.h"
#include "framework/core/IGameAdapter.h"
#include "framework/screens/FragmentsSystem.h"

namespace framework {

void ClanTopFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    archive.Needs("Tabs/Clans", clansTop).Needs("Tabs/Players", playersTop).Needs("Header", filter);
    // The header is bound twice: above as the filter, and here as the object that ShowHeader
    // hides.
    archive.Needs("Header", header).Needs("Header/Search", searchButton).Needs("SearchPanel", searching);
    archive.Needs("Lists/Clans", clanTopList).Needs("Lists/Players", playerTopList).Needs("Body", body);
    archive.Needs("Create", createClanContainer).Needs("Create/Button", createClanButton);
    archive.Needs("Countries", countryTop);
}

void ClanTopFragment::OnStart() {
    // Remembered before ShowHeader first moves the body, because its later positions are counted
    // from here.
    bodyTop = body->OffsetMax().y;
    ownClan = ClanCore::Get().State.OwnClanId();
    filter->TopTypeChanged.Connect(this, [this](TopType type) {
        clanTopList->SwitchToType(type);
        playerTopList->SwitchToType(type);
        ShowHeader();
    });
    filter->DateTypeChanged.Connect(this, [this](DateType type) {
        clanTopList->SwitchToDateType(type);
        playerTopList->SwitchToDateType(type);
    });
    searching->OnSearchingStarted.Connect(this, [this] {
        clanTopList->SwitchToType(TopType::Recommendations);
        ShowHeader();
    });
    searching->OnSearchingFinished.Connect(this, [this] {
        clanTopList->OnFinishSearching();
        ShowHeader();
    });
    searching->OnSearchParamsChanged.Connect(clanTopList.Get(), &ClanTopListController::OnSearchParamsChanged);
    searchButton->onClick.Connect(this, [this] { searching->EnableSearch(); });
    createClanButton->onClick.Connect(this, &ClanTopFragment::OnCreateClanRequest);
    ClanCore::Get().State.OnClanChanged.Connect(this, &ClanTopFragment::OnClanChanged);
    // One toggle is enough to listen to: off means that the players' tab is on.
    clansTop->onChanged.Connect(this,
                                [this](bool on) { OnTabChanged(on ? TopTargetType::Clans : TopTargetType::Players); });
    // Without a country there is no local ranking to open, so the world's is taken. Both lists get
    // their type before OnTabChanged activates one, because activation starts the load.
    const bool isHomeless = Subject.type == TopType::Local && HomeOf(Subject.target).empty();
    const TopType type = isHomeless ? TopType::World : Subject.type;
    clanTopList->SwitchToType(type);
    playerTopList->SwitchToType(type);
    (Subject.target == TopTargetType::Clans ? clansTop : playersTop)->SetOn(true, false);
    OnTabChanged(Subject.target);
}

// The country of the player's clan for the clans' ranking, otherwise his own. Empty if he hasn't chosen one yet.
std::string ClanTopFragment::HomeOf(TopTargetType target) {
    const ClanPtr clan = ClanCore::Get().State.OwnClan();
    const std::string home = target == TopTargetType::Clans && clan ? clan->Country : ClanCore::Get().Game().Country();
    // The filter leaves out the local ranking for an empty country.
    return home == ValidateHelper::unknownCountry ? "" : home;
}

// A list loads when it is activated.
void ClanTopFragment::OnTabChanged(TopTargetType target) {
    const bool isClans = target == TopTargetType::Clans;
    clanTopList->Owner()->SetActive(isClans);
    playerTopList->Owner()->SetActive(!isClans);
    filter->ToggleDropDownTopTypeItem(isClans, HomeOf(target));
    searchButton->Owner()->SetActive(isClans);
    scroll = &(isClans ? clanTopList->Scroll() : playerTopList->Scroll());
    ShowHeader();
}

void ClanTopFragment::ShowHeader() {
    constexpr float extraSearchHeight = 70;
    const bool isSearching = searching->IsSearchEnabled(), isClans = clansTop->IsOn();
    const TopType type = isClans ? clanTopList->CurrentTopType() : playerTopList->CurrentTopType();
    header->SetActive(!isSearching);
    // The list decides, not the dropdown: a search, for example, moves the clan list to
    // Recommendations without a choice in the filter.
    filter->ResetTopType(type);
    // With bodyTop at -150, the edge is at -220 during a search.
    body->SetOffsetMax({0, isSearching ? bodyTop - extraSearchHeight : bodyTop});
    createClanContainer->SetActive(!ClanCore::Get().State.IsUserInClan() && !isSearching && isClans && System &&
                                   System->Has(ClanFragmentKind::ClanEdit));
    const bool isWorld = !isSearching && isClans && type == TopType::World;
    countryTop->SetWanted(isWorld);
    // The countries are requested only while they are wanted and still missing.
    if (isWorld && !countryTop->HasCountryTop())
        Start(LoadCountries());
    SetTitle(ClanCore::Get().State.IsUserInClan() ? "CLANS_TOPS" : "CLANS_CLANS");
}

// The service sends the ranking of countries together with the recommended clans.
engine::Task<> ClanTopFragment::LoadCountries() {
    const auto answer = co_await clanTopList->LoadRecommendations();
    if (answer.Success())
        countryTop->UpdateCountriesTop(answer.Result().countries);
}

void ClanTopFragment::OnClanChanged() {
    const std::string now = ClanCore::Get().State.OwnClanId();
    // Goes on only if the clan's ID differs from the last one seen, and stores the new one in the
    // same step.
    if (std::exchange(ownClan, now) == now)
        return;
    searching->CloseSearch();
    // Dropped before the reload, which could otherwise show the recommendations made before the
    // change of clan.
    clanTopList->InvalidateCache();
    (clansTop->IsOn() ? static_cast<BaseTopListController&>(*clanTopList) : *playerTopList).ReloadTop();
    // The new clan can have another country, so the filter's offer is made again.
    OnTabChanged(clansTop->IsOn() ? TopTargetType::Clans : TopTargetType::Players);
}

bool ClanTopFragment::BackRequest() {
    const bool wasSearching = searching->IsSearchEnabled();
    searching->CloseSearch();
    return wasSearching;
}

void ClanTopFragment::OpenClan(const ClanPtr& clan) {
    if (clan)
        System->ShowClanInfo(clan, InfoType::Info);
}

void ClanTopFragment::OpenProfile(const ClanUserPtr& user) {
    const ClanCore& core = ClanCore::Get();
    // The profile opens for a clan member without the moderator role, for the player himself, or
    // if the configuration says so; in other cases nothing opens.
    const bool isPlain = core.State.IsUserInClan() && !core.State.Is(ClanRole::Moderator);
    if (user && (isPlain || core.State.IsCurrentUser(*user) || core.Configuration->clanInfoFragmentNotOpenContext))
        Start(LoadClan(user));
}

// user is taken by value, so that the coroutine keeps its own pointer while it waits for the clan.
engine::Task<> ClanTopFragment::LoadClan(ClanUserPtr user) {
    const auto clan = co_await Wait(ClanCore::Get().ClanCache.LoadClanAsync(user->ClanId));
    if (clan.Success())
        System->ShowPlayerInfo(user->Id, user, clan.Result());
    else
        Tell(ClanErrorCodes::ClanNotLoaded, clan);
}

void ClanTopFragment::OnCreateClanRequest() {
    // Membership is checked again, since the player may have joined a clan after the button was
    // shown. The callback may run after this fragment is gone, so it checks its reference first.
    if (!ClanCore::Get().State.IsUserInClan())
        System->ShowClanEdit(
            [self = engine::Ref(this)] {
                if (self)
                    self->CloseRequest();
            },
            {});
}

}  // namespace framework
