#include "framework/core/Classes.h"

#include "engine/assets/Record.h"
#include "engine/base/Classes.h"
#include "framework/core/BackPressFeature.h"
#include "framework/core/ChronometerFeature.h"
#include "framework/core/CoreCanvasController.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/GCBehaviour.h"
#include "framework/core/LocalizationFeature.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/core/features/GCConfig.h"

namespace framework {

void RegisterCore() {
    FeatureKinds::Get()
        .Add<BackPressFeature>(FeatureDependencyType::BackPress)
        .Add<ChronometerFeature, ChronometerFeatureConfig>(FeatureDependencyType::Chronometer)
        .Add<CoreDefaultsFeature, CoreDefaultsFeatureConfig>(FeatureDependencyType::CoreDefaults)
        .Add<LocalizationFeature, LocalizationFeatureConfig>(FeatureDependencyType::Localization);
    engine::Classes::Get()
        .Add<CoreCanvasController, GCBehaviour>()
        .Add<GCConfig, engine::Record>("GCConfig")
        .Add<PredefinedIconsContainer, engine::Record>("PredefinedIconsContainer");
}

}  // namespace framework
