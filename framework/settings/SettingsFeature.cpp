#include "framework/settings/SettingsFeature.h"

#include "engine/base/Archive.h"
#include "framework/core/QNGC.h"
#include "framework/core/VibrationFeature.h"

namespace framework {

void SettingsFeature::SetSfxEnabled(bool on) {
    sfxEnabled = on;
    OnSfxChanged.Raise(on);
}

void SettingsFeature::SetMusicEnabled(bool on) {
    musicEnabled = on;
    OnMusicChanged.Raise(on);
}

void SettingsFeature::SetVibrationEnabled(bool on) {
    vibrationEnabled = on;
    if (auto* vibration = QNGC::Feature<VibrationFeature>())
        vibration->Enable = on;
    OnVibrationChanged.Raise(on);
}

void SettingsFeature::DescribeState(engine::Archive& state) {
    state("ssfx", sfxEnabled)("smsc", musicEnabled)("svibr", vibrationEnabled);
}

}  // namespace framework
