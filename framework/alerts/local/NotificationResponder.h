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

// Reports which notification the player tapped to open the game or to return to it, each one once.
class NotificationResponder : public engine::Referable, public IAppPauseListener, public IAppResumeListener {
public:
    NotificationResponder(const GameNotificationsManager& manager, IAppEvents& appEvents);

    // Calls `call` for each tapped notification. The first subscriber is called at once if a notification has opened
    // the game.
    engine::Subscription OnNotificationResponded(std::function<void(const NotificationData&)> call);
    void ProcessPendingData();  // reports the last tapped notification now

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
