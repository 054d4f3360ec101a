#include "framework/services/Classes.h"

#include "framework/core/features/FeatureKinds.h"
#include "framework/services/AnalyticsFeature.h"
#include "framework/services/SocialFeature.h"
#include "framework/services/VibrationFeature.h"

namespace framework {

void RegisterServices() {
    FeatureKinds::Get()
        .Add<AnalyticsFeature>(FeatureDependencyType::Analytics)
        .Add<SocialFeature, SocialConfig>(FeatureDependencyType::Social)
        .Add<VibrationFeature>(FeatureDependencyType::Vibration);
}

}  // namespace framework
