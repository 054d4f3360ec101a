#pragma once

#include <string>

#include "framework/clans/panels/widgets/RollableItem.h"
#include "framework/screens/PeopleScreens.h"
#include "remote/clans/ClanTops.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace framework {
class CountriesTopController;
class SearchingController;

namespace ClanTop {
class TopSwitchController;
}

// The header of a ranking. It rolls up while the player searches for a clan, and rolls down afterwards.
class ClanTopRollable : public RollableItem {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Inject(SearchingController& search, std::string country);  // call it before the object starts
    void SwitchTop(TopType type);
    void UpdateCountriesTop(const std::vector<remote::CountryTopEntry>& entries);
    engine::Button& CreateClanButton() const { return *createClanButton; }

private:
    void OnTopChanged(TopType type);
    void OnSearchingStarted();
    void OnSearchingFinished();
    void CheckCreateClanButton();
    engine::Task<> RollDownLater();

    engine::Ref<ClanTop::TopSwitchController> topSwitch;
    engine::Ref<engine::Image> playerCountryImage;
    engine::Ref<CountriesTopController> countryTopContainer;
    engine::Ref<engine::Object> searchContainers, topTabsContainer, createClanContainer, rollupContainer;
    engine::Ref<engine::Button> createClanButton;
    engine::Ref<SearchingController> searching;
    std::string currentCountry;
    TopType topType = TopType::Local;
};

}  // namespace framework
