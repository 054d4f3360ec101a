/*
 * Gives networks without advertisements the full module interface. PlaceholderNetModule answers
 * every question about availability with false, fails each show and ignores requests to load. The
 * classes derived from it add just the identifiers that they read from the configuration, so they
 * differ in data and not in behaviour.
 */
#pragma once

#include "engine/objects/Component.h"
#include "framework/marketing/ads/AdsNetModule.h"
#include "framework/marketing/ads/AdsSettings.h"

namespace framework {

// Networks that data can configure, but that never have advertisements in this game.
class PlaceholderNetModule : public AdsNetModule {
public:
    using AdsNetModule::AdsNetModule;

    bool IsRewardedAvailable() const override { return false; }
    bool IsInterstitialAvailable() const override { return false; }
    // Fails during the call itself, so a caller that waits for a result always gets one. The code
    // is -1 and the message is empty. ShowInterstitial does the same.
    void ShowRewarded(foundation::Block<>, foundation::Block<>, foundation::Block<>,
                      foundation::FailBlock onFail) override {
        onFail(-1, {});
    }
    void ShowInterstitial(foundation::Block<>, foundation::Block<>, foundation::FailBlock onFail) override {
        onFail(-1, {});
    }
    void TryToLoadRewardedAds() override {}
    void TryToLoadInterstitialAds() override {}

protected:
    // There is no library to start, so activation has nothing to do.
    void ProcessActivate() override {}
    // Gives an empty string for a disabled network without looking at the section. It relies on
    // Enabled, so a derived class may use it in its member initialisers, but not in the arguments
    // that it passes to the base.
    std::string Read(engine::JsonView section, const char* key) const {
        return Enabled() ? section[key].Text() : std::string();
    }
};

class EngineAdsNetModule : public PlaceholderNetModule {
public:
    explicit EngineAdsNetModule(engine::JsonView section);

    const std::string advertiseId;
};

class ApplovinAdsNetModule : public PlaceholderNetModule {
public:
    ApplovinAdsNetModule(engine::JsonView section, const AdsSettings& settings);

    const std::string sdkKey;
};

// An object that IronSrc's library needs in the scene. It does nothing here.
class IronSrcOfferwallBehaviour : public engine::Component {
public:
    static IronSrcOfferwallBehaviour* Build();
};
class IronSrcProcessor : public engine::Component {};

class IronSrcAdsNetModule : public PlaceholderNetModule {
public:
    explicit IronSrcAdsNetModule(engine::JsonView section);

    const std::string appkey;
    // Null if the network is disabled.
    const engine::Ref<IronSrcOfferwallBehaviour> timerBehaviour;
};

class GoogleAdsNetModule : public PlaceholderNetModule {
public:
    explicit GoogleAdsNetModule(engine::JsonView section);

    const std::string appId, rewardedAdUnitId, interstitialAdUnitId;
};

class HuaweiAdsNetModule : public PlaceholderNetModule {
public:
    explicit HuaweiAdsNetModule(engine::JsonView section);

    const std::string rewardedId, interstitialId;
};

class MetaAdsNetModule : public PlaceholderNetModule {
public:
    explicit MetaAdsNetModule(engine::JsonView section);

    const std::string rewardedPlacementId, interstitialPlacementId;
};

}  // namespace framework
