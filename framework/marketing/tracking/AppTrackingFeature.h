#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/core/TaskList.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/marketing/tracking/AppTrackingAlertParams.h"
#include "framework/marketing/tracking/AppTrackingAlertRequestStatus.h"
#include "framework/marketing/tracking/AppTrackingProvider.h"
#include "framework/marketing/tracking/IAppTrackingStatusProvider.h"
#include "framework/marketing/tracking/InstallTrackingManager.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {
class AppTrackingAlertQuery;
class IAnalyticsAdapter;

class AppTrackingFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string patchName = "att_patch";
    std::string paramsFileName = "app_tracking_defaults.json";
    AppTrackingAlertParams appTrackingAlertParams;
};

// When players are asked. Times in seconds.
class AppTrackingParameters {
public:
    void Describe(engine::Archive& archive);

    bool Enabled = false;
    std::string Version;  // told with each answer
    std::int64_t TimeBetweenAlerts = 0;
    std::int64_t MinOnlineTime = 0, MinOfflineTime = 0, MinSessionTime = 0;  // none of them holds at the start
    bool SkipGameAlert = false, RequestAuthorizationOnInit = false;
    bool RepeatAttributionCheckOnApprovedTracking = true;
};

// May advertisers know the player again? The phone knows; where it does not say, the game explains why it asks, and the
// phone asks him. Nobody follows him before the phone itself has said yes.
class AppTrackingFeature : public Feature, public ICoreSaveable, public IAppTrackingStatusProvider {
public:
    explicit AppTrackingFeature(const AppTrackingFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    bool Enabled() const { return parameters.Enabled; }
    bool AuthorizationRequestedEarlier() const override { return state.PreviousAlertTime > 0; }
    engine::Task<AppTrackingStatus> GetStatusAsync() override;
    engine::Task<foundation::AsyncResult<AppTrackingStatus>> GetAppTrackingStatus();
    engine::Task<foundation::AsyncResult<std::string>> GetAdvertisingId();

    engine::Task<> TryToStartInitRequest();  // the game starts: who was never asked is asked now, if data wants that
    engine::Event<> OnInitRequestFinished;   // what the phone says now will do for advertisements
    engine::Task<AppTrackingAlertRequestStatus> TryToRequestAppTrackingAuthorization();  // at a good moment of the game

    // For a button that leads to the phone's settings.
    engine::Task<bool> GetSettingsControlEnableStatus();  // he has refused, and may change his mind there
    void OpenSystemSettings() { provider->RequestAppTrackingSystemSettings(); }
    void ResetRequestTimer();

    const std::string& PatchName() const { return config.patchName; }
    bool ApplyConfigurationPatch(const engine::Json& patch);  // false: it does not fit, and nothing has changed

    std::string SaveKey() const override { return "app_trckng"; }
    void DescribeState(engine::Archive& save) override;

    void SetProvider(std::unique_ptr<AppTrackingProvider> next) {
        provider = std::move(next);
    }  // another kind of phone
    std::vector<std::unique_ptr<IAppTracker>> trackers = AppTrackerFactory::Create();

private:
    class AppTrackingState {
    public:
        std::int64_t PreviousAlertTime = 0;  // by the clock that counts from the first launch; 0: never asked
        int AlertViewCount = 0;
        bool AllowedEarlierInAlert = false, SystemAlertShown = false;
        std::optional<bool> HasAdvertisingId;  // none: nobody has looked yet
    };
    using Status = AppTrackingAlertRequestStatus;

    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    engine::Task<Status> Request(bool isStart);
    std::optional<Status> WhyNotNow(bool isStart) const;
    engine::Task<Status> ShowAlert(bool shouldOpenSystemSettings);
    engine::Task<> Approve(AppTrackingAlertQuery query);
    void Delay(AppTrackingAlertQuery query);
    engine::Task<Status> RequestAppTrackingAuthorization();
    engine::Task<Status> ShowSystemSettings();
    engine::Task<> UpdateAppTrackingStatus();
    void Follow(bool allowed);
    void ProcessApprovedTracking();
    void ReadPreferences();
    void WritePreferences() const;

    // Tells the makers how it went: one of the AppTrackingAnalyticsExtensions.
    void Report(void (*report)(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion)) const;

    const AppTrackingFeatureConfig config;
    AppTrackingParameters parameters;
    AppTrackingState state;
    std::unique_ptr<AppTrackingProvider> provider;
    InstallTrackingManager installTracking;
    engine::TaskList routines;
};

}  // namespace framework
