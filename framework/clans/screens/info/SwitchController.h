/*
 * Declares the tab switch of a clan's page, which remembers the chosen tab and announces a new
 * one.
 */
#pragma once

#include <map>

#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"
#include "framework/screens/PeopleScreens.h"

namespace engine {
class Toggle;
}

namespace framework {

class SwitchController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    InfoType TopType() const { return topType; }
    void SetTopType(InfoType type);
    void SetShown(InfoType type, bool isShown);
    engine::Event<InfoType> OnTopTypeChanged;

private:
    // Throws for a type that Describe hasn't entered into tabs.
    engine::Toggle& Tab(InfoType type) const { return *tabs.at(type); }

    std::map<InfoType, engine::Ref<engine::Toggle>> tabs;
    // Updated before OnTopTypeChanged is raised, so listeners already read the new value.
    InfoType topType = InfoType::Info;
};

}  // namespace framework
