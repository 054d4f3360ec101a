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

// Leads the phone's advertisements: fetches the next one as soon as one has ended, tries again after a failure, and
// tells each show its one outcome, whatever the network reports besides.
class ApplovinMAXProcessor : public engine::Referable {
public:
    ApplovinMAXProcessor(std::string maxRewardedKey, std::string maxInterstitialKey);

    void Init(const std::string& sdkKey, bool loadAdsOnInit);

    engine::Event<bool> OnRewardedAdIsReady;
    bool IsRewardedReady() const;  // false also while one runs
    bool IsInterstitialReady() const;

    // Success comes when the film has paid, before it closes. There was none after all: that is a skip.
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
        bool isReward = false;  // it has paid, and is about to close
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
    std::optional<Show> rewarded, interstitial;  // those that run
    std::optional<Show> closed;                  // a film that has not paid: some networks do so a moment later
    std::vector<ApplovinMaxLoadError> errorsCache;
    IAnalyticsAdapter* analyticsAdapter = nullptr;
    engine::TaskList routines;
    engine::TaskHandle rewardedRetry, interstitialRetry;        // one each, however many ask
    engine::TaskHandle rewardedPatience, interstitialPatience;  // until it is seen
};

}  // namespace framework
