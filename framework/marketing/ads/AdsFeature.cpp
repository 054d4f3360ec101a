/*
 * Ties the ads manager to the rest of the game: it builds the manager from the config and the
 * parameters file and starts it once the consent feature reports that its check is done. Only from
 * then on do pauses and resumes of the app reach the networks. Two tasks in routines load a
 * rewarded ad ahead of need, one after the tracking request has finished and one after a long
 * absence. Shows are passed to the manager, and the time of a successful one is noted on the way
 * back.
 */
#include "framework/marketing/ads/AdsFeature.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/consent/GDPRFeature.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/marketing/tracking/AppTrackingFeature.h"

namespace framework {

using foundation::Block;
using foundation::FailBlock;

void AdsFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("paramsFileName", paramsFileName)("settings", settings);
}

AdsFeature::AdsFeature(const AdsFeatureConfig& config, IAppEvents& appEvents)
    : Feature(FeatureDependencyType::Ads, "Ads Feature"), config(config), appEvents(appEvents) {}

std::vector<FeatureDependencyType> AdsFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {AppTracking, Chronometer, CoreDefaults, ZELK, ZELKFiles};
}

engine::Task<foundation::AsyncResult<>> AdsFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    QNGC::Feature<CoreDefaultsFeature>()->OnGameConnectedToCore.Connect(this, &AdsFeature::OnGameConnected);
    const auto* backend = QNGC::Feature<ZELKFeature>();
    auto* tracking = QNGC::Feature<AppTrackingFeature>();
    manager = std::make_unique<AdsManager>(config.settings, ContentFiles::Get().ReadText(config.paramsFileName),
                                           backend ? backend->CurrentLocale() : std::string(), tracking);
    // PreloadAds uses the tracking feature without a null check, so it is started only from that
    // feature's own event.
    if (tracking)
        tracking->OnInitRequestFinished.Connect(this, [this] { routines.Start(PreloadAds()); });
    // Connected after the manager has been created, because Begin dereferences it.
    QNGC::Feature<GDPRFeature>()->OnChecked.Connect(this, &AdsFeature::Begin);
    co_return foundation::AsyncResult<>();
}

void AdsFeature::Begin() {
    manager->Begin();
    // OnAppPaused and OnAppResumed use the manager unchecked, which holds because they are
    // registered only here.
    appEvents.AddAppPauseListener(this);
    appEvents.AddAppResumeListener(this);
}

void AdsFeature::OnGameConnected() {
    manager->SetAnalyticsAdapter(QNGC::Feature<CoreDefaultsFeature>()->AnalyticsAdapter());
}

engine::Task<> AdsFeature::PreloadAds() {
    const auto status = co_await QNGC::Feature<AppTrackingFeature>()->GetAppTrackingStatus();
    // A failed status request counts as no permission, and an ad that is already loaded is left
    // alone.
    if (status.Success() && AppTrackingStatusExtensions::CanLoadAds(status.Result()) && !IsRewardedAdsAvailable())
        co_await TryToLoadRewardedAdsAsync();
}

void AdsFeature::ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess, Block<> onSkip,
                              Block<> onClick, FailBlock onFail, const std::string& source) {
    manager->ShowRewarded(
        std::move(onPlatformSelected),
        [this, onSuccess](const std::string& platform) {
            // Noted before the callback, so that code in it that asks for the time since the last
            // show gets the new value. A skipped or failed show leaves the time unchanged.
            totalTimeLastRewardedAdsShow = TimeModule::TotalTime();
            onSuccess(platform);
        },
        std::move(onSkip), std::move(onClick), std::move(onFail), source);
}

void AdsFeature::ShowInterstitial(Block<std::string> onPlatformSelected, Block<std::string> onSuccess, Block<> onClick,
                                  FailBlock onFail, const std::string& source) {
    manager->ShowInterstitial(
        std::move(onPlatformSelected),
        [this, onSuccess](const std::string& platform) {
            totalTimeLastInterstitialAdsShow = TimeModule::TotalTime();
            onSuccess(platform);
        },
        std::move(onClick), std::move(onFail), source);
}

std::int64_t AdsFeature::TimeSince(std::int64_t show) {
    // With a show at 1000 and a total time of 1600 this gives 600; at a total time of 700000 the
    // difference of 699000 is cut to 604800.
    return std::min(TimeModule::TotalTime() - show, MaximumTimeBetweenAds);
}

void AdsFeature::OnAppPaused() { manager->OnAppPaused(); }

void AdsFeature::OnAppResumed() {
    manager->OnAppResumed();
    // The comparison is strict: with a timer of 300, an absence of 300 reloads nothing and 301
    // does.
    if (manager->ReloadAdsOnResume() &&
        TimeModule::Instance().TimeFromLastSave() > manager->AfterResumeAdsReloadTimer())
        routines.Start(ReloadAfterResume());
}

// The ad that was loaded before a long absence may have expired.
engine::Task<> AdsFeature::ReloadAfterResume() {
    OnAfterResumeAdsReloadStart.Raise();
    co_await TryToLoadRewardedAdsAsync();
    // Raised even if no ad could be loaded, because the result of the load is ignored.
    OnAfterResumeAdsReloadEnd.Raise();
}

void AdsFeature::DescribeState(engine::Archive& state) {
    // Until InitProcess has run there is no manager, and the state stays empty.
    if (manager)
        state(AdsManager::SaveKey, *manager);
}

}  // namespace framework
