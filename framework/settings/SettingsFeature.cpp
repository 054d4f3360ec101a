/*
 * Keeps three switches in the device's preferences and tells listeners about changes. A setter
 * stores the value before it raises the event, so a listener that asks the feature gets the new
 * value.
 */
#include "framework/settings/SettingsFeature.h"

#include "engine/base/Archive.h"
#include "engine/data/Preferences.h"
#include "framework/core/QNGC.h"
#include "framework/core/VibrationFeature.h"

namespace framework {

namespace {

// A setting kept as 0 or 1. As long as the device has no value under the key, initial applies.
struct Switch {
    const char* key;
    bool initial;

    bool IsOn() const { return engine::Preferences::Get().GetInt(key, initial) != 0; }
    void Set(bool on) const { engine::Preferences::Get().Set(key, static_cast<int>(on)); }
    void Change(bool on) const {
        Set(on);
        engine::Preferences::Get().Flush();
    }
};

constexpr Switch sfx{"ssfx", true}, music{"smsc", true}, vibration{"svibr", false};

}  // namespace

bool SettingsFeature::SfxEnabled() const { return sfx.IsOn(); }
bool SettingsFeature::MusicEnabled() const { return music.IsOn(); }
bool SettingsFeature::VibrationEnabled() const { return vibration.IsOn(); }

void SettingsFeature::SetSfxEnabled(bool on) {
    sfx.Change(on);
    OnSfxChanged.Raise(on);
}

void SettingsFeature::SetMusicEnabled(bool on) {
    music.Change(on);
    OnMusicChanged.Raise(on);
}

void SettingsFeature::SetVibrationEnabled(bool on) {
    vibration.Change(on);
    // VibrationFeature has its own flag, which must follow the setting.
    if (auto* feature = QNGC::Feature<VibrationFeature>())
        feature->Enable = on;
    OnVibrationChanged.Raise(on);
}

void SettingsFeature::DescribeState(engine::Archive& state) {
    for (const Switch& one : {sfx, music, vibration}) {
        bool isOn = one.IsOn();
        state(one.key, isOn);
        // When a save is read, its value is taken only if the device has none, so a save from
        // elsewhere can't override a choice made here.
        if (state.Reading() && !engine::Preferences::Get().Has(one.key))
            one.Set(isOn);
    }
}

}  // namespace framework
