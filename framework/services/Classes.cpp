#include "framework/services/Classes.h"

#include "engine/base/Classes.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/services/AnalyticsFeature.h"
#include "framework/services/AppTrackingFeature.h"
#include "framework/services/SocialFeature.h"
#include "framework/services/VibrationFeature.h"
#include "framework/services/rate/RateAlertControllers.h"
#include "framework/services/rate/RateFeature.h"

namespace framework {

void RegisterServices() {
    FeatureKinds::Get()
        .Add<AnalyticsFeature>(FeatureDependencyType::Analytics)
        .Add<AppTrackingFeature, AppTrackingFeatureConfig>(FeatureDependencyType::AppTracking)
        .Add<RateFeature, RateFeatureConfig>(FeatureDependencyType::Rate)
        .Add<SocialFeature, SocialConfig>(FeatureDependencyType::Social)
        .Add<VibrationFeature>(FeatureDependencyType::Vibration);
    engine::Classes::Get()
        .Add<BadRateAlertController, RateAlertController, ReviewRateAlertController, RewardRateAlertController>();
}

}  // namespace framework
