/*
 * Implements the ads interface without any network, so calls are answered on the spot and no state
 * is kept.
 */
#pragma once

#include "framework/marketing/ads/IAdsManager.h"

namespace framework {

// Every show succeeds at once, and nothing is ever loaded. No code uses this class.
class AdsManagerMock : public IAdsManager {
public:
    IAnalyticsAdapter* AnalyticsAdapter() const override { return nullptr; }
    // Stays false although a show would succeed, so code that checks first won't reach the show.
    bool IsRewardedAdsAvailable() override { return false; }
    bool IsInterstitialAdsAvailable() override { return false; }
    void TryToLoadRewardedAds() override;
    engine::Task<bool> TryToLoadRewardedAdsAsync() override { co_return false; }
    void TryToLoadInterstitialAds() override;
    engine::Task<bool> TryToLoadInterstitialAdsAsync() override { co_return false; }
    void ShowRewarded(foundation::Block<std::string>, foundation::Block<std::string> onSuccess, foundation::Block<>,
                      foundation::Block<>, foundation::FailBlock, std::string source) override {
        // Only success is called; it receives the source, where AdsManager passes the name of the
        // network.
        onSuccess(source.empty() ? "unknown" : source);
    }
    void ShowInterstitial(foundation::Block<std::string>, foundation::Block<std::string> onSuccess, foundation::Block<>,
                          foundation::FailBlock, std::string source) override {
        onSuccess(source.empty() ? "unknown" : source);
    }
};

}  // namespace framework
