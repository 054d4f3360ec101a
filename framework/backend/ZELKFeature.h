#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>

#include "foundation/Block.h"
#include "framework/backend/PurchaserProfile.h"
#include "framework/backend/client/Configuration.h"
#include "framework/backend/client/GDPRModule.h"
#include "framework/backend/codes/BonusData.h"
#include "framework/core/AppEvents.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {
class BonusCodeValidator;
class DiscountInfo;
class PurchasesModule;

namespace zelk {
class Manager;
}

class ZELKFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    zelk::Configuration Configuration;
};

// The way to the maker's backend: what it said at the launch, bonus codes, consent. Newer content that it has is read
// through ContentFiles.
class ZELKFeature : public Feature,
                    public ICoreSaveable,
                    public IAppPauseListener,
                    public IAppResumeListener,
                    public IAppQuitListener {
public:
    ZELKFeature(const ZELKFeatureConfig& config, IAppEvents& appEvents);
    ~ZELKFeature() override;

    // All of these are false, 0 or empty before the client has started.
    bool IsStarted() const { return client != nullptr; }
    bool NoInternetConnection() const;  // the last check has failed, and the game may go on without
    bool NeedForceUpdate() const;
    bool RatingEnabled() const;
    bool IsProduction() const;
    std::int64_t DayXTimestamp() const;
    std::string CurrentLocale() const;                          // the country that the device is set to: "ru"
    std::string PathToFile(const std::string& fileName) const;  // of downloaded content; empty: as it was shipped

    const BonusCodeValidator* GetBonusCodeValidator() const;  // none before the start
    void SubscribeForBonusData(ICodesAdapter* adapter);       // the game's own; from now on codes can be redeemed
    void UnsubscribeForBonusData() { SubscribeForBonusData(nullptr); }
    void CoreSubscribeForBonusData(ICodesAdapter* adapter);
    void CoreUnsubscribeForBonusData(ICodesAdapter* adapter);
    void RequestCode(const std::string& code, foundation::Block<> onSuccess, foundation::FailBlock onFail);
    void CodeActivated(const BonusData& activationData);  // shows what was granted elsewhere

    void SignUpPrivacyPolicy(const std::string& playerId, const std::string& countryCode,
                             foundation::Block<GDPRStatus> onSuccess, foundation::FailBlock onFail);

    PurchasesModule* Purchases() const;                            // none before the start
    const std::map<std::string, DiscountInfo>& Discounts() const;  // of subscriptions, by their product's name
    PurchaserProfile purchaser;

    engine::Event<> OnSaveFailed;  // there is no room for what the client keeps on this device, apart from the save

    int Priority() const override { return AppEventPriority::Game; }
    void OnAppPaused() override;
    void OnAppResumed() override;
    void OnAppQuit() override { OnAppPaused(); }

    std::string SaveKey() const override { return "zelkft"; }
    void DescribeState(engine::Archive& state) override;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void ReadDefaults();

    const ZELKFeatureConfig config;
    IAppEvents& appEvents;
    std::unique_ptr<zelk::Manager> client;
};

}  // namespace framework
