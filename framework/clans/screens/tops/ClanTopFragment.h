/*
 * Declares the screen that shows the rankings of clans and of players on two tabs, with a filter,
 * a search and a button to create a clan. Describe binds the parts; OnStart connects them and
 * opens the tab that Subject names. Later changes lead to ShowHeader, which derives what is
 * visible from the lists and the search.
 */
#pragma once

#include "framework/clans/Clan.h"
#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
class Toggle;
class UiRect;
}  // namespace engine

namespace framework {
class ClanTopFilterSelectorController;
class ClanTopListController;
class CountriesTopController;
class PlayerTopListController;
class SearchingController;

class ClanTopFragment : public ClanFragment, public About<TopSubject> {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::ClanTop; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    bool BackRequest() override;  // while the player searches, this only closes the search

    void OpenClan(const ClanPtr& clan);
    void OpenProfile(const ClanUserPtr& user);

private:
    static std::string HomeOf(TopTargetType target);
    void OnTabChanged(TopTargetType target);
    void OnClanChanged();
    void OnCreateClanRequest();
    void ShowHeader();
    engine::Task<> LoadCountries();
    engine::Task<> LoadClan(ClanUserPtr user);

    engine::Ref<engine::Toggle> clansTop, playersTop;
    engine::Ref<ClanTopFilterSelectorController> filter;
    engine::Ref<SearchingController> searching;
    engine::Ref<ClanTopListController> clanTopList;
    engine::Ref<PlayerTopListController> playerTopList;
    engine::Ref<engine::Button> searchButton, createClanButton;
    engine::Ref<engine::Object> header, createClanContainer;
    engine::Ref<engine::UiRect> body;
    float bodyTop = 0;  // the body's upper edge below the header; the taller search panel moves it down
    // The clan ID last seen, by which OnClanChanged tells a real change of clan from other
    // changes.
    std::string ownClan;
    engine::Ref<CountriesTopController> countryTop;
};

}  // namespace framework
