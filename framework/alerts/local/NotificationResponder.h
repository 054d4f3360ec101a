#pragma once

#include <functional>
#include <set>
#include <string>

#include "engine/base/Event.h"
#include "engine/core/Task.h"
#include "framework/alerts/local/NotificationData.h"
#include "framework/core/AppEvents.h"

namespace framework {
class GameNotificationsManager;

// Reports each notification that the player taps to open the game or to return to it.
class NotificationResponder : public engine::Referable, public IAppPauseListener, public IAppResumeListener {
public:
    NotificationResponder(const GameNotificationsManager& manager, IAppEvents& appEvents);

    // If a notification has opened the game, the first subscriber is called at once.
    engine::Subscription OnNotificationResponded(std::function<void(const NotificationData&)> call);
    void ProcessPendingData();

    int Priority() const override { return AppEventPriority::LocalNotification; }
    void OnAppPaused() override;
    void OnAppResumed() override;

private:
    static engine::Task<> TellSoon(engine::Ref<NotificationResponder> self);

    const GameNotificationsManager& manager;
    std::set<std::string> processedNotifications;
    engine::Event<const NotificationData&> responded;
};

}  // namespace framework
