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

// The rankings of clans and of players, and the way to a clan: those that suit the player, and those that he looks for.
class ClanTopFragment : public ClanFragment, public About<TopSubject> {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::ClanTop; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    bool BackRequest() override;  // closes the search first

    void OpenClan(const ClanPtr& clan);
    void OpenProfile(const ClanUserPtr& user);  // a member, with his clan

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
    float bodyTop = 0;    // below the header
    std::string ownClan;  // empty: he has none
    engine::Ref<CountriesTopController> countryTop;
};

}  // namespace framework
