/*
 * Makes the settings code known to two registries: FeatureKinds learns the kinds of feature, and
 * engine::Classes the components of the settings screens.
 */
#include "framework/settings/Classes.h"

#include "engine/base/Classes.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/settings/ActionButtonTextFitter.h"
#include "framework/settings/CouponPanel.h"
#include "framework/settings/DebugMode.h"
#include "framework/settings/DebugModeFragment.h"
#include "framework/settings/GamesContentScaler.h"
#include "framework/settings/LanguageFlagController.h"
#include "framework/settings/LanguagesFragment.h"
#include "framework/settings/SaveExchangeDebugModePanel.h"
#include "framework/settings/SettingsDevModeController.h"
#include "framework/settings/SettingsFeature.h"
#include "framework/settings/SettingsFragment.h"
#include "framework/settings/SettingsSavePanelController.h"

namespace framework {

void RegisterSettings() {
    // Settings comes with a feature class and names no config class, while DebugMode gets only a
    // config class here.
    FeatureKinds::Get()
        .Add<SettingsFeature>(FeatureDependencyType::Settings)
        .AddConfig<DebugModeFeatureConfig>(FeatureDependencyType::DebugMode);
    // A new component for these screens has to be added to this list, or the engine's registry
    // won't know it.
    engine::Classes::Get()
        .Add<ActionButtonTextFitter, DebugModeFragment, GamesContentScaler, LanguageFlagController, LanguagesFragment,
             SaveExchangeDebugModePanel, SettingsDevModeController, CouponPanel, SettingsFragment,
             SettingsSavePanelController>();
}

}  // namespace framework
