#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "framework/clans/screens/tops/DateType.h"
#include "framework/screens/PeopleScreens.h"

namespace engine {
class Dropdown;
class Image;
}  // namespace engine

namespace framework {

// Which ranking is shown: of a country, the world or the clans for the player; and since when it counts.
class ClanTopFilterSelectorController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Event<framework::TopType> TopTypeChanged;
    engine::Event<framework::DateType> DateTypeChanged;

    void ResetTopType(framework::TopType type);                                // nobody hears of it
    void ToggleDropDownTopTypeItem(bool isClanTop, std::string localCountry);  // only clans are recommended
    framework::TopType TopType() const { return topType; }

private:
    void UpdateRegionOptions();

    engine::Ref<engine::Dropdown> topTypeSelector, dateSelector;
    engine::Ref<engine::Image> flag;
    std::vector<framework::TopType> places;  // by option
    framework::TopType topType = framework::TopType::Local;
    bool isClanTop = true;
    std::string country;
};

}  // namespace framework
