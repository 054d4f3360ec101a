#pragma once

#include <deque>

#include "framework/alerts/toasts/Notification.h"
#include "framework/core/features/Feature.h"

namespace framework {
class NotificationController;

// Shows short messages one after the other. A message that equals the last waiting one replaces it.
class NotificationsFeature : public InstantFeature {
public:
    NotificationsFeature();

    void ShowNotification(Notification notification);
    // Messages wait until there is a controller.
    void Inject(NotificationController* controller);

private:
    void CheckQueue();
    void OnFree();

    std::deque<Notification> notifications;  // the first one is being shown, or comes next
    engine::Ref<NotificationController> controller;
};

}  // namespace framework
