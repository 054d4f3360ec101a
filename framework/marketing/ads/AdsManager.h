#pragma once

#include <map>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"
#include "engine/core/TaskList.h"
#include "framework/marketing/ads/AdsDefaults.h"
#include "framework/marketing/ads/IAdsManager.h"

namespace engine {
class Archive;
}

namespace framework {
class IAppTrackingStatusProvider;

// Shows an advertisement of the first network that has one ready. The order of the networks is random each time,
// weighted for the player's country.
class AdsManager : public engine::Referable, public IAdsManager {
public:
    static constexpr const char* SaveKey = "ads_mngr";
    static constexpr const char* ViewCounterKey = "vw_cntr";

    AdsManager(const AdsSettings& settings, const std::string& defaultsConfig, const std::string& country,
               IAppTrackingStatusProvider* appTrackingStatusProvider);

    void Begin();  // asks the phone whether the player allows tracking, then starts the networks

    IAnalyticsAdapter* AnalyticsAdapter() const override { return analytics; }
    void SetAnalyticsAdapter(IAnalyticsAdapter* adapter);

    bool IsRewardedAdsAvailable() override;
    bool IsInterstitialAdsAvailable() override;
    void TryToLoadRewardedAds() override;
    engine::Task<bool> TryToLoadRewardedAdsAsync() override;
    void TryToLoadInterstitialAds() override;
    engine::Task<bool> TryToLoadInterstitialAdsAsync() override;
    void ShowRewarded(foundation::Block<std::string> onPlatformSelected, foundation::Block<std::string> onSuccess,
                      foundation::Block<> onSkip, foundation::Block<> onClick, foundation::FailBlock onFail,
                      std::string source) override;
    void ShowInterstitial(foundation::Block<std::string> onPlatformSelected, foundation::Block<std::string> onSuccess,
                          foundation::Block<> onClick, foundation::FailBlock onFail, std::string source) override;

    bool ReloadAdsOnResume() const { return defaults.ReloadAdsOnResume(); }
    std::int64_t AfterResumeAdsReloadTimer() const { return defaults.AfterResumeAdsReloadTimer(); }

    std::int64_t ViewCounter() const { return viewCounter; }
    void SetViewCounter(std::int64_t count);
    void CheckViewCounter() const;  // reports the 10th, 20th and 30th watched ad to analytics
    void Describe(engine::Archive& state);

    void OnAppPaused();
    void OnAppResumed();
    // Null if the network is disabled or has no rewarded ads for this country.
    AdsNetModule* GetModuleByName(std::string_view name) const;

private:
    using Modules = std::vector<AdsNetModule*>;
    using LoadAsync = engine::Task<bool> (ISupportsAsyncAdLoading::*)();

    engine::Task<> ActivateModules();
    const Modules& Candidates(Distribution* distribution);  // returns the networks in a new random order
    AdsNetModule* FindReady(Distribution* distribution, bool (AdsNetModule::*isReady)() const);
    void Load(Distribution* distribution, void (AdsNetModule::*load)());
    engine::Task<bool> Load(Distribution* distribution, LoadAsync load);

    std::map<std::string, AdsNetModule*, std::less<>> modulesByName;
    AdsDefaults defaults;
    IAppTrackingStatusProvider* const appTrackingStatusProvider;
    std::vector<std::string_view> nameBuffer;
    Modules candidates;
    Distribution *const rewardedDistribution, *const interstitialDistribution;
    IAnalyticsAdapter* analytics = nullptr;
    std::int64_t viewCounter = 0;
    engine::TaskList routines;
};

}  // namespace framework
