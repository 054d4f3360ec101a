/*
 * Tells the framework which classes it can be built from. RegisterFeatures runs six groups, and
 * each passes its types to two or three registries: FeatureKinds ties a FeatureDependencyType to a
 * feature class, a config class or both, engine::Classes takes the other classes by themselves,
 * and engine::AddAs takes classes together with their base. The groups only pass types on and read
 * nothing back, so none relies on another having run. A new feature needs its header above and an
 * entry in the group it fits.
 */
#include "framework/start/Classes.h"

#include "engine/assets/Record.h"
#include "engine/base/AddAs.h"
#include "engine/base/Classes.h"
#include "framework/alerts/AdditionalInformationAlertController.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ClanPushAlertController.h"
#include "framework/alerts/ErrorAlertController.h"
#include "framework/alerts/PurchaseConfirmationAlertController.h"
#include "framework/alerts/YesNoAlertController.h"
#include "framework/alerts/toasts/NotificationAnimator.h"
#include "framework/alerts/toasts/NotificationController.h"
#include "framework/alerts/toasts/NotificationStyler.h"
#include "framework/alerts/toasts/NotificationsFeature.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/ZELKFilesFeature.h"
#include "framework/backend/bundles/BundlerManager.h"
#include "framework/backend/consent/GDPRAlertController.h"
#include "framework/backend/consent/GDPRFeature.h"
#include "framework/core/BackPressFeature.h"
#include "framework/core/ChronometerFeature.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/GCBehaviour.h"
#include "framework/core/LocalizationFeature.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "framework/core/VibrationFeature.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/core/features/GCConfig.h"
#include "framework/marketing/AutoClickerDetectorFeature.h"
#include "framework/marketing/PlaceholderCheckout.h"
#include "framework/marketing/PlaceholderMail.h"
#include "framework/marketing/PlaceholderStore.h"
#include "framework/marketing/SplitTesting.h"
#include "framework/marketing/analytics/AnalyticsFeature.h"
#include "framework/marketing/analytics/AppMetricaAnalytics.h"
#include "framework/marketing/analytics/FirebaseAnalytics.h"
#include "framework/marketing/games/GameButton.h"
#include "framework/marketing/games/GameButtonSpawnController.h"
#include "framework/marketing/games/GamesDescriptionView.h"
#include "framework/marketing/games/QNGamesFeature.h"
#include "framework/marketing/rate/RateAlertControllers.h"
#include "framework/marketing/rate/RateFeature.h"
#include "framework/marketing/referrals/ReferralsFeature.h"
#include "framework/marketing/tracking/AppTrackingAlertController.h"
#include "framework/marketing/tracking/AppTrackingFeature.h"
#include "framework/marketing/updates/AppUpdateAlertControllers.h"
#include "framework/marketing/updates/AppUpdateFeature.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/alerts/SaveItem.h"
#include "framework/save/alerts/SaveRestoreAlertController.h"
#include "framework/save/alerts/SaveSelectAlertController.h"
#include "framework/save/cloud/SocialFeature.h"
#include "framework/save/exchange/SaveExchangeFeature.h"
#include "framework/start/CoreCanvasController.h"
#include "framework/store/drops/DropItemReceiver.h"
#include "framework/store/drops/DropItemSystem.h"
#include "framework/store/drops/DropItemSystemFeature.h"
#include "framework/store/drops/DropItemView.h"
#include "framework/store/drops/DropItemViewBuilder.h"
#include "framework/store/drops/DropReceiveScaleFx.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/store/wheel/LuckyWheelFeatureConfig.h"
#include "framework/store/wheel/LuckyWheelSectorAnimator.h"
#include "framework/store/wheel/RewardAlertController.h"
#include "framework/uikit/CountsNews.h"
#include "framework/uikit/OpensWindow.h"
#include "framework/uikit/OwnRowMarks.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/Slides.h"
#include "framework/uikit/Window.h"

namespace framework {

static void RegisterCore() {
    // With two types, Add ties a feature and its config class to the same FeatureDependencyType.
    // BackPressFeature stands alone, because no config class is registered for it.
    FeatureKinds::Get()
        .Add<BackPressFeature>(FeatureDependencyType::BackPress)
        .Add<ChronometerFeature, ChronometerFeatureConfig>(FeatureDependencyType::Chronometer)
        .Add<CoreDefaultsFeature, CoreDefaultsFeatureConfig>(FeatureDependencyType::CoreDefaults)
        .Add<LocalizationFeature, LocalizationFeatureConfig>(FeatureDependencyType::Localization);
    engine::Classes::Get().Add<CoreCanvasController, GCBehaviour>();
    // The first type is the base, and those after it are the classes added under it. A new record
    // class therefore goes behind engine::Record, not in front of it.
    engine::AddAs<engine::Record, GCConfig, PredefinedIconsContainer>();
}

// Takes the alerts and toasts together with the general parts of the uikit, such as Window and
// Rows, which belong to no single feature and so have no FeatureDependencyType.
static void RegisterWindows() {
    FeatureKinds::Get()
        .Add<AlertsFeature, AlertsFeatureConfig>(FeatureDependencyType::Alerts)
        .Add<NotificationsFeature>(FeatureDependencyType::Notifications);
    // ClanPushDescriptionAlertController has no include of its own above, but comes in through
    // another header. Removing an include that seems to be needed for one class only can therefore
    // break this list.
    engine::Classes::Get()
        .Add<AdditionalInformationAlertController, ClanPushAlertController, ClanPushDescriptionAlertController,
             ErrorAlertController, PurchaseConfirmationAlertController, YesNoAlertController>()
        .Add<NotificationAnimator, NotificationController, NotificationStyler>()
        .Add<CountsNews, OpensWindow, OwnRowMarks, Rows, Slides, Window>();
}

static void RegisterBackend() {
    // ZELK and ZELKFiles are separate kinds, each with its own entry, so one can be named as a
    // dependency without the other. Only the first has a config.
    FeatureKinds::Get()
        .Add<GDPRFeature, GDPRFeatureConfig>(FeatureDependencyType::GDPR)
        .Add<ZELKFeature, ZELKFeatureConfig>(FeatureDependencyType::ZELK)
        .Add<ZELKFilesFeature>(FeatureDependencyType::ZELKFiles);
    engine::Classes::Get().Add<BundlerManager, GDPRAlertController>();
    // BundleConfiguration goes through AddAs, because it is registered as an engine::Record,
    // unlike the two classes above, which are added without naming a base.
    engine::AddAs<engine::Record, BundleConfiguration>();
}

static void RegisterSave() {
    // The pairs are tied by their places in Add and not by their names: the config of
    // SocialFeature is called SocialConfig, without the usual "Feature" in it.
    FeatureKinds::Get()
        .Add<SaveExchangeFeature, SaveExchangeFeatureConfig>(FeatureDependencyType::SaveExchange)
        .Add<SaveFeature, SaveFeatureConfig>(FeatureDependencyType::Save)
        .Add<SocialFeature, SocialConfig>(FeatureDependencyType::Social);
    engine::Classes::Get().Add<SaveItem, SaveRestoreAlertController, SaveSelectAlertController>();
}

// Being static, this is a different function from the framework::RegisterStore that
// framework/store/Classes.h declares. That header must not be included here, because the compiler
// rejects a static function that was declared before as an external one.
static void RegisterStore() {
    // The lucky wheel has a config but no feature class, so it uses AddConfig. Add would take its
    // first type for the feature.
    FeatureKinds::Get()
        .Add<DropItemSystemFeature, DropItemSystemFeatureConfig>(FeatureDependencyType::DropItemSystem)
        .Add<OffersFeature, OffersFeatureConfig>(FeatureDependencyType::Offers)
        .AddConfig<LuckyWheelFeatureConfig>(FeatureDependencyType::LuckyWheel);
    // The wheel's animator and the reward alert are registered here although the wheel has no
    // feature class.
    engine::Classes::Get()
        .Add<DropItemReceiver, DropItemSystem, DropItemView, DropItemViewBuilder, DropReceiveScaleFx,
             LuckyWheelSectorAnimator, RewardAlertController>();
    engine::AddAs<engine::Record, LuckyWheelViewConfig>();
}

static void RegisterMarketing() {
    // All three forms meet in this chain: a feature with its config, SplitTesting with a config
    // only, and Vibration with a feature only. ReferalsFeatureConfig is spelled differently from
    // ReferralsFeature, so a search for one name misses the other.
    FeatureKinds::Get()
        .Add<AnalyticsFeature, AnalyticsFeatureConfig>(FeatureDependencyType::Analytics)
        .Add<AppUpdateFeature, AppUpdateFeatureConfig>(FeatureDependencyType::AppUpdate)
        .Add<AutoClickerDetectorFeature, AutoClickerDetectorConfig>(FeatureDependencyType::AutoClickerDetector)
        .Add<QNGamesFeature, QNGamesFeatureConfig>(FeatureDependencyType::QNGames)
        .Add<ReferralsFeature, ReferalsFeatureConfig>(FeatureDependencyType::Referrals)
        .Add<AppTrackingFeature, AppTrackingFeatureConfig>(FeatureDependencyType::AppTracking)
        .Add<RateFeature, RateFeatureConfig>(FeatureDependencyType::Rate)
        .AddConfig<SplitTestingFeatureConfig>(FeatureDependencyType::SplitTesting)
        .Add<VibrationFeature>(FeatureDependencyType::Vibration);
    // The controllers of the rating and update alerts come from two shared headers,
    // RateAlertControllers.h and AppUpdateAlertControllers.h, so there is no include for each
    // class.
    engine::Classes::Get()
        .Add<AppTrackingAlertController, AppUpdateAlertController, AppUpdateNewsAlertController,
             AppUpdateNewsChangeTextController, BadRateAlertController, GameButton, GameButtonSpawnController,
             GameDownloadButton, GamesDescriptionView, PlaceholderCheckout, PlaceholderMail, PlaceholderStore,
             RateAlertController, ReviewRateAlertController, RewardRateAlertController>();
    // AnalyticsService is the base here, and the two services are added under it. A further
    // service is appended to this list.
    engine::AddAs<AnalyticsService, AppMetricaAnalytics, FirebaseAnalytics>();
}

// The only function of this file that can be called from elsewhere, since the groups above are
// static. A new group has no effect until it is called here.
void RegisterFeatures() {
    RegisterCore();
    RegisterWindows();
    RegisterBackend();
    RegisterSave();
    RegisterStore();
    RegisterMarketing();
}

}  // namespace framework
