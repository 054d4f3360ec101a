#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"

namespace engine {
class Toggle;
}

namespace framework::BaseTop {

class TopSwitchController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    int Index() const { return index; }
    void OnTopChanged(int index, bool isOn);

    engine::BoundEvent<int> OnTopSwitched;

private:
    std::vector<engine::Ref<engine::Toggle>> toggleList;
    int index = 0;
};

}  // namespace framework::BaseTop
