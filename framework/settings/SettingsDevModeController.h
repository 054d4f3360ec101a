#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
}

namespace framework {

// Opens the developers' tools after a few quick taps on the version in the settings. This only works if the backend has
// said that this isn't a released game.
class SettingsDevModeController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    int tapsToActivateDevMode = 3;
    float maxDelayBetweenTaps = 1;  // seconds

private:
    void OnTap();

    engine::Ref<engine::Button> devModeButton;
    int taps = 0;
    double lastTap = 0;
};

}  // namespace framework
