#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Event.h"
#include "engine/core/Task.h"
#include "foundation/Block.h"

namespace framework {
class IAnalyticsAdapter;

// What this game's own code says when there is nothing to show; networks have codes of their own.
namespace AdsFailCodes {
constexpr std::int64_t NoAds = -2, NoDistribution = -1, Undefined = 0, AdsNetError = 1;
}

// What was seen: the network that had it, and where in the game it was offered.
struct AdsShowResult {
    std::string Name, Source;
};

// Films and other advertisements, from whichever network has one. Of each show exactly one outcome is told.
// source: where in the game it was offered; a platform is the name of a network.
class IAdsManager {
public:
    virtual ~IAdsManager() = default;

    engine::Event<bool> OnRewardedAdIsReady;
    virtual IAnalyticsAdapter* AnalyticsAdapter() const = 0;
    virtual bool IsRewardedAdsAvailable() = 0;
    virtual bool IsInterstitialAdsAvailable() = 0;
    virtual void TryToLoadRewardedAds() = 0;
    virtual engine::Task<bool> TryToLoadRewardedAdsAsync() = 0;  // is there one now?
    virtual void TryToLoadInterstitialAds() = 0;
    virtual engine::Task<bool> TryToLoadInterstitialAdsAsync() = 0;
    virtual void ShowRewarded(foundation::Block<std::string> onPlatformSelected,
                              foundation::Block<std::string> onSuccess, foundation::Block<> onSkip,
                              foundation::Block<> onClick, foundation::FailBlock onFail, std::string source) = 0;
    virtual void ShowInterstitial(foundation::Block<std::string> onPlatformSelected,
                                  foundation::Block<std::string> onSuccess, foundation::Block<> onClick,
                                  foundation::FailBlock onFail, std::string source) = 0;
};

}  // namespace framework
