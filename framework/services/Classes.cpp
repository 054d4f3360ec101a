/*
 * Enters the classes of the services in two global tables. FeatureKinds links a
 * FeatureDependencyType to a feature class and its config class, and engine::Classes lists
 * analytics services, alert controllers, game buttons and placeholders. RegisterServices passes
 * types rather than finished objects, and it has to run before other code looks for these classes
 * in the tables.
 */
#include "framework/services/Classes.h"

#include "engine/base/Classes.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/services/analytics/AnalyticsFeature.h"
#include "framework/services/analytics/AppMetricaAnalytics.h"
#include "framework/services/analytics/FirebaseAnalytics.h"
#include "framework/services/marketing/AutoClickerDetectorFeature.h"
#include "framework/services/marketing/PlaceholderMail.h"
#include "framework/services/marketing/PlaceholderStore.h"
#include "framework/services/marketing/SocialFeature.h"
#include "framework/services/marketing/SplitTesting.h"
#include "framework/services/marketing/VibrationFeature.h"
#include "framework/services/marketing/games/GameButton.h"
#include "framework/services/marketing/games/GameButtonSpawnController.h"
#include "framework/services/marketing/games/GamesDescriptionView.h"
#include "framework/services/marketing/games/QNGamesFeature.h"
#include "framework/services/marketing/rate/RateAlertControllers.h"
#include "framework/services/marketing/rate/RateFeature.h"
#include "framework/services/marketing/referrals/ReferralsFeature.h"
#include "framework/services/marketing/updates/AppUpdateAlertControllers.h"
#include "framework/services/marketing/updates/AppUpdateFeature.h"
#include "framework/services/tracking/AppTrackingAlertController.h"
#include "framework/services/tracking/AppTrackingFeature.h"

namespace framework {

void RegisterServices() {
    // Each entry ties its classes to one kind. Two entries differ from the pairs of feature and
    // config: SplitTesting enters only a config class, through AddConfig, and Vibration enters a
    // feature without a config. A feature that gains a config class needs it as the second type of
    // its entry.
    FeatureKinds::Get()
        .Add<AnalyticsFeature, AnalyticsFeatureConfig>(FeatureDependencyType::Analytics)
        .Add<AppUpdateFeature, AppUpdateFeatureConfig>(FeatureDependencyType::AppUpdate)
        .Add<AutoClickerDetectorFeature, AutoClickerDetectorConfig>(FeatureDependencyType::AutoClickerDetector)
        .Add<QNGamesFeature, QNGamesFeatureConfig>(FeatureDependencyType::QNGames)
        .Add<ReferralsFeature, ReferalsFeatureConfig>(FeatureDependencyType::Referrals)
        .Add<AppTrackingFeature, AppTrackingFeatureConfig>(FeatureDependencyType::AppTracking)
        .Add<RateFeature, RateFeatureConfig>(FeatureDependencyType::Rate)
        .Add<SocialFeature, SocialConfig>(FeatureDependencyType::Social)
        .AddConfig<SplitTestingFeatureConfig>(FeatureDependencyType::SplitTesting)
        .Add<VibrationFeature>(FeatureDependencyType::Vibration);
    // The two analytics services name AnalyticsService as a second type, so each needs a call of
    // its own. The other classes have no such second type and share the last call, where a further
    // class is just one more name in the list.
    engine::Classes::Get()
        .Add<AppMetricaAnalytics, AnalyticsService>({})
        .Add<FirebaseAnalytics, AnalyticsService>({})
        .Add<AppTrackingAlertController, AppUpdateAlertController, AppUpdateNewsAlertController,
             AppUpdateNewsChangeTextController, BadRateAlertController, GameButton, GameButtonSpawnController,
             GameDownloadButton, GamesDescriptionView, PlaceholderMail, PlaceholderStore, RateAlertController,
             ReviewRateAlertController, RewardRateAlertController>();
}

}  // namespace framework
