/*
 * Defines what the ads manager needs from an advertising network. The public methods Activate and
 * SetAnalyticsAdapter keep the common state and then call a protected hook, in which a network
 * does its own work. Loading that can be awaited is a separate interface, because not every
 * network has to offer it.
 */
#pragma once

#include <string>

#include "engine/base/Referable.h"
#include "engine/core/Task.h"
#include "engine/data/JsonView.h"
#include "foundation/Block.h"

namespace framework {
class IAnalyticsAdapter;

// A network is disabled if the data has no section for it.
class AdsNetModule : public engine::Referable {
public:
    AdsNetModule(engine::JsonView section, std::string name);

    // Set by the constructor and fixed from then on; Activate does nothing if it is false.
    bool Enabled() const { return enabled; }
    const std::string& Name() const { return name; }
    bool Activated() const { return activated; }
    bool ManualFirstAdLoading() const { return manualFirstAdLoading; }
    // Has a meaning only from Activate on; before that it is false.
    bool LoadAdsOnActivation() const { return loadAdsOnActivation; }

    void Activate(bool loadAds);
    void SetAnalyticsAdapter(IAnalyticsAdapter* adapter);

    virtual bool IsRewardedAvailable() const = 0;
    virtual bool IsInterstitialAvailable() const = 0;
    virtual void ShowRewarded(foundation::Block<> onSuccess, foundation::Block<> onSkip, foundation::Block<> onClick,
                              foundation::FailBlock onFail) = 0;
    virtual void ShowInterstitial(foundation::Block<> onSuccess, foundation::Block<> onClick,
                                  foundation::FailBlock onFail) = 0;
    virtual void TryToLoadRewardedAds() = 0;
    virtual void TryToLoadInterstitialAds() = 0;
    virtual void OnAppPaused() {}
    virtual void OnAppResumed() {}

protected:
    virtual void ProcessActivate() = 0;
    // Called after analyticsAdapter has been set; a network that passes the adapter on to nothing
    // can leave it empty.
    virtual void InjectAnalyticsAdapter(IAnalyticsAdapter* adapter) {}

    IAnalyticsAdapter* analyticsAdapter = nullptr;  // null until the game has started

private:
    const bool enabled;
    const std::string name;
    const bool manualFirstAdLoading;  // true: the first ad waits if the player still has to be asked about tracking
    bool activated = false, loadAdsOnActivation = false;
};

// AdsManager finds this interface with dynamic_cast, so a network opts in by deriving from it as
// well. The result tells whether an ad is ready.
class ISupportsAsyncAdLoading {
public:
    virtual ~ISupportsAsyncAdLoading() = default;
    virtual engine::Task<bool> TryToLoadRewardedAdsAsync() = 0;
    virtual engine::Task<bool> TryToLoadInterstitialAdsAsync() = 0;
};

}  // namespace framework
