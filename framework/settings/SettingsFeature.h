#pragma once

#include <string>

#include "engine/base/Event.h"
#include "framework/core/features/Feature.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {

// The player's settings for sounds, music and vibration. Each device has its own. The save also contains them, for
// older versions of the game and for devices that have no settings yet.
class SettingsFeature : public InstantFeature, public ICoreSaveable {
public:
    SettingsFeature() : InstantFeature(FeatureDependencyType::Settings, "Settings Feature") {}

    bool SfxEnabled() const;
    bool MusicEnabled() const;
    bool VibrationEnabled() const;
    void SetSfxEnabled(bool on);
    void SetMusicEnabled(bool on);
    void SetVibrationEnabled(bool on);

    engine::Event<bool> OnSfxChanged, OnMusicChanged, OnVibrationChanged;

    std::string SaveKey() const override { return "snd"; }
    void DescribeState(engine::Archive& state) override;
};

}  // namespace framework
