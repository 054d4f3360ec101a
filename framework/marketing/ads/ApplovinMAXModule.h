/*
 * Puts one ApplovinMAXProcessor behind the interface that advertisement modules share. Questions
 * about availability, loads and the analytics adapter go straight to the processor, which this
 * module owns. The processor is set up by Init when the module is activated, not when it is
 * constructed.
 */
#pragma once

#include "framework/marketing/ads/AdsNetModule.h"
#include "framework/marketing/ads/ApplovinMAXProcessor.h"

namespace framework {

// The network that provides all advertisements. It chooses among many other networks itself.
class ApplovinMAXModule : public AdsNetModule, public ISupportsAsyncAdLoading {
public:
    explicit ApplovinMAXModule(engine::JsonView section);

    // Hands out the processor's own event, so the reference is valid only as long as this module
    // lives.
    engine::Event<bool>& OnRewardedAdIsReady() { return processor.OnRewardedAdIsReady; }

    bool IsRewardedAvailable() const override { return processor.IsRewardedReady(); }
    bool IsInterstitialAvailable() const override { return processor.IsInterstitialReady(); }
    void ShowRewarded(foundation::Block<> onSuccess, foundation::Block<> onSkip, foundation::Block<> onClick,
                      foundation::FailBlock onFail) override;
    void ShowInterstitial(foundation::Block<> onSuccess, foundation::Block<> onClick,
                          foundation::FailBlock onFail) override;
    void TryToLoadRewardedAds() override { processor.TryToLoadRewardedAds(); }
    void TryToLoadInterstitialAds() override { processor.TryToLoadInterstitialAds(); }
    engine::Task<bool> TryToLoadRewardedAdsAsync() override { return processor.TryToLoadRewardedAdsAsync(); }
    engine::Task<bool> TryToLoadInterstitialAdsAsync() override { return processor.TryToLoadInterstitialAdsAsync(); }

protected:
    // LoadAdsOnActivation decides whether Init also loads the first ads. If it is false, they have
    // to be requested through the TryToLoad methods.
    void ProcessActivate() override { processor.Init(sdkKey, LoadAdsOnActivation()); }
    void InjectAnalyticsAdapter(IAnalyticsAdapter* adapter) override { processor.SetAnalyticsAdapter(adapter); }

private:
    const std::string sdkKey;
    ApplovinMAXProcessor processor;
};

}  // namespace framework
