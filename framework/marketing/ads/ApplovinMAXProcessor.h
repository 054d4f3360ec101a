#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "engine/phone/Ads.h"
#include "foundation/Block.h"

namespace framework {
class IAnalyticsAdapter;

// Controls the phone's advertisements: loads the next one when one has ended, and reports exactly one result for each
// show.
class ApplovinMAXProcessor : public engine::Referable {
public:
    ApplovinMAXProcessor(std::string maxRewardedKey, std::string maxInterstitialKey);

    void Init(const std::string& sdkKey, bool loadAdsOnInit);

    engine::Event<bool> OnRewardedAdIsReady;
    // Both are also false while an ad of that kind is being shown.
    bool IsRewardedReady() const;
    bool IsInterstitialReady() const;

    // onSuccess is called when the player has earned the reward, usually before the ad closes. onSkip is called if he
    // closes the ad without it, or if no ad is ready.
    void ShowRewardedAd(foundation::Block<> onSuccess, foundation::Block<> onSkip, foundation::Block<> onClick,
                        foundation::FailBlock onFail);
    void ShowInterstitial(foundation::Block<> onSuccess, foundation::Block<> onClick, foundation::FailBlock onFail);

    void LoadRewardedAd();
    void LoadInterstitial() { TryToLoadInterstitialAds(); }
    void TryToLoadRewardedAds();
    void TryToLoadInterstitialAds();
    engine::Task<bool> TryToLoadRewardedAdsAsync();
    engine::Task<bool> TryToLoadInterstitialAdsAsync();

    void SetAnalyticsAdapter(IAnalyticsAdapter* adapter);

private:
    struct ApplovinMaxLoadError {
        std::string AdUnitId;
        int ErrorCode;
    };
    struct Show {
        foundation::Block<> success, skip, click;
        foundation::FailBlock fail;
        bool isReward = false;
    };

    void OnInitialized();
    void Listen(engine::AdKind kind, engine::Event<const engine::AdReport&>& event,
                void (ApplovinMAXProcessor::*hear)(const engine::AdReport& report));
    void OnRewardedLoaded(const engine::AdReport& report);
    void OnRewardedLoadFailed(const engine::AdReport& report);
    void OnRewardedDisplayFailed(const engine::AdReport& report);
    void OnRewardedDisplayed(const engine::AdReport& report);
    void OnRewardedClicked(const engine::AdReport& report);
    void OnRewardReceived(const engine::AdReport& report);
    void OnRewardedHidden(const engine::AdReport& report);
    void OnInterstitialLoaded(const engine::AdReport& report);
    void OnInterstitialLoadFailed(const engine::AdReport& report);
    void OnInterstitialDisplayFailed(const engine::AdReport& report);
    void OnInterstitialDisplayed(const engine::AdReport& report);
    void OnInterstitialHidden(const engine::AdReport& report);
    void LoadLater(engine::TaskHandle& retry, void (ApplovinMAXProcessor::*load)());
    engine::Task<> WaitAndLoad(engine::TaskHandle& retry, void (ApplovinMAXProcessor::*load)());
    engine::Task<> GiveUp(void (ApplovinMAXProcessor::*fail)(const engine::AdReport& report));
    engine::Task<> AwaitLateReward();
    void SkipClosed();
    void ReportCachedErrors();

    const std::string maxRewardedKey, maxInterstitialKey;
    bool loadAdsOnInit = false;
    std::optional<Show> rewarded, interstitial;
    // A rewarded ad that has closed without a reward. It is kept for a second, because some networks report the reward
    // late.
    std::optional<Show> closed;
    std::vector<ApplovinMaxLoadError> errorsCache;
    IAnalyticsAdapter* analyticsAdapter = nullptr;
    engine::TaskList routines;
    engine::TaskHandle rewardedRetry, interstitialRetry;
    engine::TaskHandle rewardedTimeout, interstitialTimeout;
};

}  // namespace framework
