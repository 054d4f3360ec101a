#include "framework/alerts/toasts/NotificationsFeature.h"

#include <utility>

#include "framework/alerts/toasts/NotificationController.h"

namespace framework {

NotificationsFeature::NotificationsFeature()
    : InstantFeature(FeatureDependencyType::Notifications, "Notifications Feature") {}

void NotificationsFeature::ShowNotification(Notification notification) {
    const bool isShown = controller && controller->IsBusy() && notifications.size() == 1;
    if (isShown && notifications.front() == notification)
        controller->ForceFinishNotification();
    else if (!notifications.empty() && notifications.back() == notification)
        notifications.pop_back();
    notifications.push_back(std::move(notification));
    CheckQueue();
}

void NotificationsFeature::Inject(NotificationController* next) {
    if (controller)
        controller->onFree.Disconnect(this);
    controller = next;
    if (!controller)
        return;
    controller->onFree.Connect(this, &NotificationsFeature::OnFree);
    CheckQueue();
}

void NotificationsFeature::CheckQueue() {
    if (!notifications.empty() && controller && !controller->IsBusy())
        controller->ShowNotification(notifications.front());
}

void NotificationsFeature::OnFree() {
    if (!notifications.empty())
        notifications.pop_front();
    CheckQueue();
}

}  // namespace framework
