#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "foundation/Block.h"
#include "framework/alerts/local/GameNotificationsManager.h"
#include "framework/core/AppEvents.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {
class NotificationResponder;

class LocalNotificationsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    float minDelayBeforeFirstNotification = 120, minPeriodBetweenNotifications = 300;  // seconds
    bool enableBadging = true;
    std::string androidChannelId = "channel_id";
};

// The configuration of notifications from a server. This game doesn't have that feature.
class RemoteNotificationsFeatureConfig : public FeatureConfig {};

class ILocalNotificationScheduler {
public:
    virtual ~ILocalNotificationScheduler() = default;
    // Must create the notifications with the feature's CreateNotification, which sets their channel.
    virtual std::vector<GameNotification> CreateNotifications() = 0;
};

// Schedules the notifications of all registered schedulers when the player leaves the game. When he returns, it removes
// all of the game's notifications.
class LocalNotificationsFeature : public Feature,
                                  public ICoreSaveable,
                                  public IAppPauseListener,
                                  public IAppResumeListener,
                                  public IAppQuitListener {
public:
    LocalNotificationsFeature(const LocalNotificationsFeatureConfig& config, IAppEvents& appEvents);
    ~LocalNotificationsFeature() override;

    GameNotificationsManager Manager;
    framework::NotificationResponder& NotificationResponder() const { return *notificationResponder; }
    bool Available() const;  // true: the player allows notifications
    engine::Event<bool>& OnAvailableChanged() const;

    GameNotification CreateNotification() { return Manager.CreateNotification(); }
    // The scheduler must be unregistered before it is destroyed.
    void RegisterScheduler(ILocalNotificationScheduler* scheduler);
    void UnregisterScheduler(ILocalNotificationScheduler* scheduler);
    void RequestAuthorization(bool isShowSettings, foundation::Block<> onSuccess, foundation::FailBlock onFail);
    std::optional<NotificationData> GetLastRespondedNotificationData() const;

    int Priority() const override { return AppEventPriority::LocalNotification; }
    void OnAppPaused() override { Plan(); }
    void OnAppResumed() override;
    void OnAppQuit() override;

    std::string SaveKey() const override { return "lcl_ntfctns"; }
    void DescribeState(engine::Archive& state) override;
    void StateRead(bool found) override;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void Plan();

    IAppEvents& appEvents;
    std::vector<ILocalNotificationScheduler*> schedulers;
    std::vector<int> planned;
    std::unique_ptr<framework::NotificationResponder> notificationResponder;
    engine::Subscription deliveries;
};

}  // namespace framework
