#pragma once

#include "engine/objects/Component.h"

namespace engine {
class CanvasGroup;
}

namespace framework {

// The player's picture, which now and then turns into a gear to show that he can change it.
class ProfileIconView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Task<> Alternate();
    void Switch(bool toGear);

    engine::Ref<engine::CanvasGroup> iconGroup, gearGroup;
    // In seconds. pauseTime: how long each picture is shown; gearTime: how long the gear turns; switchTime: how long
    // one picture fades into the other.
    float pauseTime = 2, gearTime = 0.4f, switchTime = 0.2f;
};

}  // namespace framework
