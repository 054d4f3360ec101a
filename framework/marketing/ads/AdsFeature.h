/*
 * Gives the game one entry point for advertisements and hides the manager behind it. Availability,
 * loading and shows are forwarded to the manager, which exists only after InitProcess. On top of
 * that the feature remembers when each kind of ad was last watched, and takes part in saving and
 * in the pause and resume events of the app.
 */
#pragma once

#include <memory>

#include "framework/core/AppEvents.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/marketing/ads/AdsManager.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {

class AdsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string paramsFileName = "ads_defaults.json";
    AdsSettings settings;
};

// A rewarded ad is loaded when the game starts and after a long absence, so that the player doesn't have to wait for
// it.
class AdsFeature : public Feature, public ICoreSaveable, public IAppPauseListener, public IAppResumeListener {
public:
    static constexpr std::int64_t MaximumTimeBetweenAds = 604800;  // a week, in seconds

    AdsFeature(const AdsFeatureConfig& config, IAppEvents& appEvents);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    // Needs the manager, as do the load and show methods below. The two availability checks may be
    // called earlier and then answer false.
    engine::Event<bool>& OnRewardedAdIsReady() { return manager->OnRewardedAdIsReady; }
    bool IsRewardedAdsAvailable() const { return manager && manager->IsRewardedAdsAvailable(); }
    bool IsInterstitialAdsAvailable() const { return manager && manager->IsInterstitialAdsAvailable(); }
    void TryToLoadRewardedAds() { manager->TryToLoadRewardedAds(); }
    engine::Task<bool> TryToLoadRewardedAdsAsync() { return manager->TryToLoadRewardedAdsAsync(); }
    void TryToLoadInterstitialAds() { manager->TryToLoadInterstitialAds(); }
    engine::Task<bool> TryToLoadInterstitialAdsAsync() { return manager->TryToLoadInterstitialAdsAsync(); }
    void ShowRewarded(foundation::Block<std::string> onPlatformSelected, foundation::Block<std::string> onSuccess,
                      foundation::Block<> onSkip, foundation::Block<> onClick, foundation::FailBlock onFail,
                      const std::string& source);
    void ShowInterstitial(foundation::Block<std::string> onPlatformSelected, foundation::Block<std::string> onSuccess,
                          foundation::Block<> onClick, foundation::FailBlock onFail, const std::string& source);

    // Seconds since the player last watched such an ad in this run; if he hasn't, since the first launch. At most a
    // week.
    std::int64_t TimeSinceLastRewardedAdsShow() const { return TimeSince(totalTimeLastRewardedAdsShow); }
    std::int64_t TimeSinceLastInterstitialAdsShow() const { return TimeSince(totalTimeLastInterstitialAdsShow); }

    // Raised as a pair around the reload that follows a long absence; the preload at the start of
    // the game raises neither.
    engine::Event<> OnAfterResumeAdsReloadStart, OnAfterResumeAdsReloadEnd;

    int Priority() const override { return AppEventPriority::Ads; }
    void OnAppPaused() override;
    void OnAppResumed() override;

    std::string SaveKey() const override { return "ads"; }
    void DescribeState(engine::Archive& state) override;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void Begin();
    void OnGameConnected();
    engine::Task<> PreloadAds();
    engine::Task<> ReloadAfterResume();
    static std::int64_t TimeSince(std::int64_t show);

    // A copy, declared before the manager, so the settings passed to the manager outlive it.
    const AdsFeatureConfig config;
    IAppEvents& appEvents;
    std::unique_ptr<AdsManager> manager;
    // DescribeState doesn't store these times, so each run starts again at -1. TimeSince subtracts
    // -1 like a real time: 100 seconds of total time give 101.
    std::int64_t totalTimeLastRewardedAdsShow = -1, totalTimeLastInterstitialAdsShow = -1;
    // Declared after the manager and therefore destroyed before it, since the tasks in it use the
    // manager.
    engine::TaskList routines;
};

}  // namespace framework
