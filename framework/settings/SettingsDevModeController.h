#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
}

namespace framework {

// Beside the settings: a few quick taps on the version lead to the makers' tools, where the backend is not the
// players'.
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
    double lastTap = 0;  // real time
};

}  // namespace framework
