#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "framework/alerts/local/GameNotification.h"

namespace engine {
struct Notification;
}

namespace framework {

class GameNotificationsManager {
public:
    // ScheduleNotifications leaves out what is due within this many seconds.
    static constexpr double MinimumNotificationTime = 2;

    float MinDelayBeforeFirstNotification = 120, MinPeriodBetweenNotifications = 300;  // seconds
    bool EnableBadging = true;
    std::string AndroidChannelId = "channel_id";

    void Initialize();  // removes the notifications of earlier runs
    void Dispose();
    bool Initialized() const { return initialized; }

    GameNotification CreateNotification();
    void ScheduleNotification(GameNotification& notification);  // schedules it unchanged and sets its id
    // Leaves out notifications that are due too soon, and delays later ones to keep MinDelayBeforeFirstNotification and
    // MinPeriodBetweenNotifications.
    std::vector<int> ScheduleNotifications(std::vector<GameNotification> notifications);

    void CancelNotification(int id) const;
    void DismissNotification(int id) const;  // removes a notification that is already shown
    void CancelAllNotifications();
    void DismissAllNotifications() const;

    // Returns the notification that the player has tapped last.
    std::optional<NotificationData> RespondedNotificationData() const;

    // Raised for notifications that arrive while the game is running.
    engine::Event<const GameNotification&> NotificationDelivered;

private:
    void SpaceOut(std::vector<GameNotification>& notifications) const;
    void Hear(const engine::Notification& arrived) const;

    bool initialized = false;
    engine::Subscription arrivals;
};

}  // namespace framework
