#pragma once

#include <deque>

#include "framework/alerts/toasts/Notification.h"
#include "framework/core/features/Feature.h"

namespace framework {
class NotificationController;

// Shows such lines one after the other. The same one never waits twice in a row.
class NotificationsFeature : public InstantFeature {
public:
    NotificationsFeature();

    void ShowNotification(Notification notification);  // one that is on the screen already comes anew
    void Inject(NotificationController* controller);   // who shows them; without one they wait

private:
    void CheckQueue();
    void OnFree();

    std::deque<Notification> notifications;  // the first is on the screen, or comes next
    engine::Ref<NotificationController> controller;
};

}  // namespace framework
