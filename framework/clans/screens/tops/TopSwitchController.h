#pragma once

#include <array>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/screens/PeopleScreens.h"

namespace engine {
class Toggle;
}

namespace framework::ClanTop {

class TopSwitchController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    framework::TopType TopType() const { return topType; }
    void ResetTopType(framework::TopType type, bool noEvents);
    engine::Event<framework::TopType> OnTopTypeChanged;

private:
    void OnTopChanged(framework::TopType type, bool isOn);

    std::array<engine::Ref<engine::Toggle>, 3> tabs;  // the index is the TopType
    framework::TopType topType = framework::TopType::Local;
};

}  // namespace framework::ClanTop
