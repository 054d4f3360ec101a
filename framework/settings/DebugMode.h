#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

// The configuration of tools for developers. It has no effect in this game, whose tools are in the DebugModeFragment.
class DebugModeFeatureConfig : public FeatureConfig {
public:
    enum class DebugModeActivationType { Manual, Initial, OnScreenOpen };

    void Describe(engine::Archive& archive) override {
        FeatureConfig::Describe(archive);
        archive("debugModePanel", DebugModePanel)("activationType", ActivationType);
        archive("fallbackToManualAfterRelease", FallbackToManualAfterRelease);
        archive("enableInGameConsole", EnableInGameConsole)("inGameConsole", InGameConsole);
    }

    std::string DebugModePanel, InGameConsole;  // names of templates
    DebugModeActivationType ActivationType = DebugModeActivationType::Manual;
    bool FallbackToManualAfterRelease = true;
    bool EnableInGameConsole = true;
};

class DebugModeState {
public:
    void Describe(engine::Archive& archive) { archive("status", Enabled)("cnsl_enbld", DebugConsoleEnabled); }

    bool Enabled = false;
    bool DebugConsoleEnabled = true;
};

class DebugModeController : public engine::Component {
public:
    virtual void Inject(DebugModeState& state) = 0;
};

}  // namespace framework
