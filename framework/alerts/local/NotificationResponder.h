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

// Tells by which notification the player came into the game, each one once.
class NotificationResponder : public engine::Referable, public IAppPauseListener, public IAppResumeListener {
public:
    NotificationResponder(const GameNotificationsManager& manager, IAppEvents& appEvents);

    // The first one hears at once of the notification that opened the game.
    engine::Subscription OnNotificationResponded(std::function<void(const NotificationData&)> call);
    void ProcessPendingData();  // tells now what was tapped last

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
