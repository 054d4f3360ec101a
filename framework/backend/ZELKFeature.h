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

// The game's access to the developer's backend. Published content is read through ContentFiles.
class ZELKFeature : public Feature,
                    public ICoreSaveable,
                    public IAppPauseListener,
                    public IAppResumeListener,
                    public IAppQuitListener {
public:
    ZELKFeature(const ZELKFeatureConfig& config, IAppEvents& appEvents);
    ~ZELKFeature() override;

    bool IsStarted() const { return client != nullptr; }
    // True: the last launch check (see zelk::Manager) or its download has failed, and the game is allowed to continue
    // without them.
    bool NoInternetConnection() const;
    bool NeedForceUpdate() const;
    bool RatingEnabled() const;
    bool IsProduction() const;
    std::int64_t DayXTimestamp() const;
    std::string CurrentLocale() const;  // the country that is set on the device: "ru"
    // The path of a downloaded file; empty: there is none, so the shipped file is used.
    std::string PathToFile(const std::string& fileName) const;

    const BonusCodeValidator* GetBonusCodeValidator() const;  // null before the client has started
    // From now on, this adapter gives the player the rewards of codes, also those that have waited. Null: rewards wait.
    void SubscribeForBonusData(ICodesAdapter* adapter);
    void UnsubscribeForBonusData() { SubscribeForBonusData(nullptr); }
    void CoreSubscribeForBonusData(ICodesAdapter* adapter);
    void CoreUnsubscribeForBonusData(ICodesAdapter* adapter);
    void RequestCode(const std::string& code, foundation::Block<> onSuccess, foundation::FailBlock onFail);
    void CodeActivated(const BonusData& activationData);  // shows the player a reward that he has already received

    void SignUpPrivacyPolicy(const std::string& playerId, const std::string& countryCode,
                             foundation::Block<GDPRStatus> onSuccess, foundation::FailBlock onFail);

    PurchasesModule* Purchases() const;  // null before the client has started
    // Always empty: the phone's store handles discounts itself.
    const std::map<std::string, DiscountInfo>& Discounts() const;
    PurchaserProfile purchaser;

    // Raised when the client can't write its own file, which is separate from the player's save.
    engine::Event<> OnSaveFailed;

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
