/*
 * Offers the choice of ranking and period above the lists and reports it through two events.
 * ToggleDropDownTopTypeItem has to run before a region can be chosen, because it fills places.
 */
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

class ClanTopFilterSelectorController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Event<framework::TopType> TopTypeChanged;
    engine::Event<framework::DateType> DateTypeChanged;

    void ResetTopType(framework::TopType type);  // changes the type without an event
    // Sets which rankings are offered. Only clans can be recommended.
    void ToggleDropDownTopTypeItem(bool isClanTop, std::string localCountry);
    framework::TopType TopType() const { return topType; }

private:
    void UpdateRegionOptions();

    engine::Ref<engine::Dropdown> topTypeSelector, dateSelector;
    engine::Ref<engine::Image> flag;
    // The type behind each option of topTypeSelector, in the same order.
    std::vector<framework::TopType> places;
    framework::TopType topType = framework::TopType::Local;
    bool isClanTop = true;
    // Empty if there is no local ranking to offer.
    std::string country;
};

}  // namespace framework
