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

// Plans what the phone will tell, so that it never comes in a heap.
class GameNotificationsManager {
public:
    static constexpr double MinimumNotificationTime = 2;  // seconds: what is due sooner is left out

    float MinDelayBeforeFirstNotification = 120, MinPeriodBetweenNotifications = 300;  // seconds
    bool EnableBadging = true;
    std::string AndroidChannelId = "channel_id";

    void Initialize();  // what an earlier run has left is gone then. Only the first call counts
    void Dispose();     // hears no more of the phone
    bool Initialized() const { return initialized; }

    GameNotification CreateNotification();
    void ScheduleNotification(GameNotification& notification);  // as it is, with a new id
    // Leaves out what is due already, and moves later what would come too early or too close. Gives the ids.
    std::vector<int> ScheduleNotifications(std::vector<GameNotification> notifications);

    void CancelNotification(int id) const;   // a scheduled one
    void DismissNotification(int id) const;  // a shown one
    void CancelAllNotifications();
    void DismissAllNotifications() const;

    std::optional<NotificationData> RespondedNotificationData() const;  // the last one that was tapped

    engine::Event<const GameNotification&> NotificationDelivered;  // while the game runs

private:
    void SpaceOut(std::vector<GameNotification>& notifications) const;
    void Hear(const engine::Notification& arrived) const;

    bool initialized = false;
    engine::Subscription arrivals;
};

}  // namespace framework
