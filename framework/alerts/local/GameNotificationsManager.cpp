/*
 * Schedules the game's notifications with the phone and reports those that arrive during play.
 * Initialize must run before notifications can be scheduled; CreateNotification and
 * CancelAllNotifications call it themselves. ScheduleNotifications takes a whole batch through a
 * fixed path: it drops what is due too soon, sorts the rest, spaces it out and then hands over
 * each notification. Cancelling concerns scheduled notifications, dismissing those already shown.
 */
#include "framework/alerts/local/GameNotificationsManager.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/core/Clock.h"
#include "engine/phone/Notifications.h"
#include "foundation/Logger.h"

namespace framework {

using engine::Clock;
using engine::Notifications;

void GameNotificationsManager::Initialize() {
    if (initialized)
        return;
    // Must be set before the calls below: CancelAllNotifications calls Initialize again and would
    // recurse without end, and DismissAllNotifications does nothing while the flag is false.
    initialized = true;
    Notifications& phone = Notifications::Get();
    // Clears channels first, so one with a formerly configured id doesn't remain beside the
    // current one.
    for (const std::string& old : phone.Channels())
        phone.RemoveChannel(old);
    constexpr int high = 4;
    const engine::Channel channel{.id = AndroidChannelId,
                                  .name = "Default Channel",
                                  .text = "Generic notifications",
                                  .importance = high,
                                  .badge = EnableBadging};
    phone.AddChannel(channel);
    foundation::Logger::Log("GameNotificationsManager", "Register notification channel " + channel.name);
    arrivals = phone.onArrived.Subscribe([this](const engine::Notification& arrived) { Hear(arrived); });
    CancelAllNotifications();
    DismissAllNotifications();
}

// Ends only the subscription to arrivals. What has been scheduled stays with the phone, which
// LocalNotificationsFeature relies on when the game quits.
void GameNotificationsManager::Dispose() { arrivals.End(); }

void GameNotificationsManager::Hear(const engine::Notification& arrived) const {
    GameNotification notification;
    notification.Id = arrived.id;
    notification.Title = arrived.title;
    notification.Body = arrived.text;
    notification.Group = arrived.channel;
    // A negative number stands for no badge, matching the -1 that ScheduleNotification sends.
    if (arrived.number >= 0)
        notification.BadgeNumber = arrived.number;
    notification.DeliveryTime = static_cast<double>(arrived.at);
    notification.SmallIcon = arrived.smallIcon;
    notification.LargeIcon = arrived.largeIcon;
    notification.Data = NotificationUserData(arrived.data);
    NotificationDelivered.Raise(notification);
}

GameNotification GameNotificationsManager::CreateNotification() {
    Initialize();
    GameNotification notification;
    notification.Group = AndroidChannelId;
    return notification;
}

void GameNotificationsManager::ScheduleNotification(GameNotification& notification) {
    if (!initialized)
        return;
    // The time is rounded up to whole seconds, so 100.2 becomes 101 and nothing appears early. A
    // missing time is sent as 0.
    notification.Id = Notifications::Get().Schedule({
        .number = notification.BadgeNumber.value_or(-1),
        .channel = notification.Group,
        .title = notification.Title,
        .text = notification.Body,
        .smallIcon = notification.SmallIcon,
        .largeIcon = notification.LargeIcon,
        .data = notification.Data.ToString(),
        .at = static_cast<std::int64_t>(std::ceil(notification.DeliveryTime.value_or(0))),
    });
    notification.Scheduled = true;
}

std::vector<int> GameNotificationsManager::ScheduleNotifications(std::vector<GameNotification> notifications) {
    const double earliest = Clock::Get().Utc() + MinimumNotificationTime;
    // An empty optional compares as less than any number, so the second condition is needed to
    // keep notifications without a time. With the clock at 1000, one due at 1001 is dropped and
    // one due at 1002 stays.
    std::erase_if(notifications,
                  [&](const GameNotification& one) { return one.DeliveryTime < earliest && one.DeliveryTime; });
    // SpaceOut needs ascending times. Infinity puts notifications without a time at the end.
    std::ranges::sort(notifications, {}, [](const GameNotification& one) {
        return one.DeliveryTime.value_or(std::numeric_limits<double>::infinity());
    });
    SpaceOut(notifications);
    std::vector<int> ids;
    for (GameNotification& notification : notifications) {
        if (EnableBadging && notification.DeliveryTime)
            notification.BadgeNumber = 1;
        ScheduleNotification(notification);
        // The id is missing if the manager isn't initialized, because ScheduleNotification then
        // returns without setting it.
        if (notification.Id)
            ids.push_back(*notification.Id);
    }
    return ids;
}

// Expects sorted input and only ever moves times later. With the clock at 1000 and the default
// delays of 120 and 300, times of 1010, 1200 and 2000 become 1120, 1420 and 2000.
void GameNotificationsManager::SpaceOut(std::vector<GameNotification>& notifications) const {
    double earliest = Clock::Get().Utc() + MinDelayBeforeFirstNotification;
    for (GameNotification& notification : notifications) {
        if (notification.Scheduled || !notification.DeliveryTime)
            continue;
        notification.DeliveryTime = std::max(*notification.DeliveryTime, earliest);
        earliest = *notification.DeliveryTime + MinPeriodBetweenNotifications;
    }
}

void GameNotificationsManager::CancelNotification(int id) const {
    if (initialized)
        Notifications::Get().Cancel(id);
}

void GameNotificationsManager::DismissNotification(int id) const {
    if (initialized)
        Notifications::Get().Dismiss(id);
}

void GameNotificationsManager::CancelAllNotifications() {
    Initialize();
    Notifications::Get().Cancel();
}

void GameNotificationsManager::DismissAllNotifications() const {
    if (initialized)
        Notifications::Get().Dismiss();
}

// Empty if no notification was tapped. It asks the phone directly and doesn't depend on
// Initialize.
std::optional<NotificationData> GameNotificationsManager::RespondedNotificationData() const {
    const std::optional<engine::Notification> tapped = Notifications::Get().LastTapped();
    if (!tapped)
        return {};
    return NotificationData(NotificationUserData(tapped->data), std::to_string(tapped->id));
}

}  // namespace framework
