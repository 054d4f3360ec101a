#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Event.h"
#include "engine/core/Task.h"
#include "foundation/Block.h"

namespace framework {
class IAnalyticsAdapter;

// NoDistribution: the data lists no networks for the player's country, and no default ones. Networks report error codes
// of their own.
namespace AdsFailCodes {
constexpr std::int64_t NoAds = -2, NoDistribution = -1, Undefined = 0, AdsNetError = 1;
}

// Name: the network. Source: where in the game the ad was offered.
struct AdsShowResult {
    std::string Name, Source;
};

// Exactly one result is reported for each show. The platform in callbacks is the name of the network.
class IAdsManager {
public:
    virtual ~IAdsManager() = default;

    engine::Event<bool> OnRewardedAdIsReady;
    virtual IAnalyticsAdapter* AnalyticsAdapter() const = 0;
    virtual bool IsRewardedAdsAvailable() = 0;
    virtual bool IsInterstitialAdsAvailable() = 0;
    virtual void TryToLoadRewardedAds() = 0;
    virtual engine::Task<bool> TryToLoadRewardedAdsAsync() = 0;  // true: an advertisement is ready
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
