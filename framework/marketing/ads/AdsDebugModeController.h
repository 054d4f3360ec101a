/*
 * Lets a tester open the ads service's debugger with a button.
 */
#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
}

namespace framework {

class AdsDebugModeController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // Must be set before OnStart, which connects to its click.
    engine::Ref<engine::Button> openApplovinMaxMediationDebugger;
};

}  // namespace framework
