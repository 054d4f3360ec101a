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

// Of notifications that a server sends. This game has no such feature.
class RemoteNotificationsFeatureConfig : public FeatureConfig {};

// Has something to tell while the game is closed.
class ILocalNotificationScheduler {
public:
    virtual ~ILocalNotificationScheduler() = default;
    virtual std::vector<GameNotification> CreateNotifications() = 0;  // by the feature's CreateNotification
};

// What the phone tells the player while he is away. It is planned anew each time he leaves the game, and taken back
// when he returns.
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
    bool Available() const;  // the player allows it
    engine::Event<bool>& OnAvailableChanged() const;

    GameNotification CreateNotification() { return Manager.CreateNotification(); }
    void RegisterScheduler(ILocalNotificationScheduler* scheduler);  // once; until it is unregistered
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
    std::vector<int> planned;  // their ids: a game that ends in the background plans twice
    std::unique_ptr<framework::NotificationResponder> notificationResponder;
    engine::Subscription deliveries;
};

}  // namespace framework
