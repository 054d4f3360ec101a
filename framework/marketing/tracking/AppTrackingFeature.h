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

// The times are in seconds.
class AppTrackingParameters {
public:
    void Describe(engine::Archive& archive);

    bool Enabled = false;
    std::string Version;
    std::int64_t TimeBetweenAlerts = 0;
    // Before the player is asked, all sessions together must have lasted for MinOnlineTime and the present one for
    // MinSessionTime, and MinOfflineTime must have passed since the first launch. Ignored when the game asks at its
    // start.
    std::int64_t MinOnlineTime = 0, MinOfflineTime = 0, MinSessionTime = 0;
    bool SkipGameAlert = false, RequestAuthorizationOnInit = false;
    bool RepeatAttributionCheckOnApprovedTracking = true;
};

// Asks for permission to let advertisers recognise the player. If the phone doesn't have his decision yet, the game
// can first explain why it asks, and then the phone asks him. If he has refused, the game can lead him to the phone's
// settings.
class AppTrackingFeature : public Feature, public ICoreSaveable, public IAppTrackingStatusProvider {
public:
    explicit AppTrackingFeature(const AppTrackingFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    bool Enabled() const { return parameters.Enabled; }
    bool AuthorizationRequestedEarlier() const override { return state.PreviousAlertTime > 0; }
    engine::Task<AppTrackingStatus> GetStatusAsync() override;
    engine::Task<foundation::AsyncResult<AppTrackingStatus>> GetAppTrackingStatus();
    engine::Task<foundation::AsyncResult<std::string>> GetAdvertisingId();

    // Called at the start of the game. Asks a player who hasn't decided yet only if RequestAuthorizationOnInit is set.
    engine::Task<> TryToStartInitRequest();
    engine::Event<> OnInitRequestFinished;
    // Asks the player, unless it is too early for that.
    engine::Task<AppTrackingAlertRequestStatus> TryToRequestAppTrackingAuthorization();

    // True: the player has refused, and can allow tracking in the phone's settings.
    engine::Task<bool> GetSettingsControlEnableStatus();
    void OpenSystemSettings() { provider->RequestAppTrackingSystemSettings(); }
    void ResetRequestTimer();

    const std::string& PatchName() const { return config.patchName; }
    bool ApplyConfigurationPatch(const engine::Json& patch);

    std::string SaveKey() const override { return "app_trckng"; }
    void DescribeState(engine::Archive& save) override;

    void SetProvider(std::unique_ptr<AppTrackingProvider> next) { provider = std::move(next); }
    std::vector<std::unique_ptr<IAppTracker>> trackers = AppTrackerFactory::Create();

private:
    class AppTrackingState {
    public:
        std::int64_t PreviousAlertTime = 0;  // in seconds since the first launch; 0: never asked
        int AlertViewCount = 0;
        bool AllowedEarlierInAlert = false, SystemAlertShown = false;
        std::optional<bool> HasAdvertisingId;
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

    void Report(void (*report)(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion)) const;

    const AppTrackingFeatureConfig config;
    AppTrackingParameters parameters;
    AppTrackingState state;
    std::unique_ptr<AppTrackingProvider> provider;
    InstallTrackingManager installTracking;
    engine::TaskList routines;
};

}  // namespace framework
