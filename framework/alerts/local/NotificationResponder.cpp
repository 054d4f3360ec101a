#include "framework/alerts/local/NotificationResponder.h"

#include <utility>

#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "framework/alerts/local/GameNotificationsManager.h"

namespace framework {

NotificationResponder::NotificationResponder(const GameNotificationsManager& manager, IAppEvents& appEvents)
    : manager(manager) {
    appEvents.AddAppPauseListener(this);
    appEvents.AddAppResumeListener(this);
}

engine::Subscription NotificationResponder::OnNotificationResponded(std::function<void(const NotificationData&)> call) {
    engine::Subscription subscription = responded.Subscribe(std::move(call));
    ProcessPendingData();
    return subscription;
}

void NotificationResponder::ProcessPendingData() {
    const std::optional<NotificationData> tapped = manager.RespondedNotificationData();
    if (tapped && processedNotifications.insert(tapped->id).second)
        responded.Raise(*tapped);
}

// The notification that was tapped earlier isn't reported again when the player returns.
void NotificationResponder::OnAppPaused() {
    if (const auto tapped = manager.RespondedNotificationData(); tapped && !responded.IsEmpty())
        processedNotifications.insert(tapped->id);
}

void NotificationResponder::OnAppResumed() {
    if (!responded.IsEmpty())
        engine::App::Get().Start(TellSoon(this));
}

engine::Task<> NotificationResponder::TellSoon(engine::Ref<NotificationResponder> self) {
    constexpr float phoneNeeds = 0.2f;  // seconds until the phone reports which notification was tapped
    co_await engine::Seconds(phoneNeeds);
    if (self)
        self->ProcessPendingData();
}

}  // namespace framework
