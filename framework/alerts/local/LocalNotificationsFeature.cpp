/*
 * Ties notifications to the life of the application. Schedulers register themselves, and on pause
 * or quit Plan collects their notifications and hands them to the manager as one batch. On resume
 * that batch is withdrawn again. The ids in planned connect these steps, so that a new plan can
 * replace the last one. Permission is left to NotificationAuthorizationService, whose earlier
 * state is kept in the save.
 */
#include "framework/alerts/local/LocalNotificationsFeature.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "framework/alerts/local/NotificationAuthorizationService.h"
#include "framework/alerts/local/NotificationResponder.h"

namespace framework {

void LocalNotificationsFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("minDelayBeforeFirstNotification", minDelayBeforeFirstNotification)(
        "minPeriodBetweenNotifications", minPeriodBetweenNotifications)("enableBadging", enableBadging)(
        "androidChannelId", androidChannelId);
}

// The settings are copied here because Manager.Initialize, called later from InitProcess, already
// uses the channel id and the badge setting.
LocalNotificationsFeature::LocalNotificationsFeature(const LocalNotificationsFeatureConfig& config,
                                                     IAppEvents& appEvents)
    : Feature(FeatureDependencyType::LocalNotifications, "Local Notifications Feature"), appEvents(appEvents) {
    Manager.MinDelayBeforeFirstNotification = config.minDelayBeforeFirstNotification;
    Manager.MinPeriodBetweenNotifications = config.minPeriodBetweenNotifications;
    Manager.EnableBadging = config.enableBadging;
    Manager.AndroidChannelId = config.androidChannelId;
}
// Defined here because the header only declares NotificationResponder, and unique_ptr needs the
// complete type to delete it.
LocalNotificationsFeature::~LocalNotificationsFeature() = default;

engine::Task<foundation::AsyncResult<>> LocalNotificationsFeature::InitProcess(const FeaturesInitOptions&,
                                                                               IFeatureStorage&) {
    Manager.Initialize();
    // The player doesn't need notifications while he is in the game.
    deliveries =
        Manager.NotificationDelivered.Subscribe([this](const GameNotification&) { Manager.DismissAllNotifications(); });
    appEvents.AddAppResumeListener(this);
    appEvents.AddAppPauseListener(this);
    appEvents.AddAppQuitListener(this);
    // Until this line has run, the pointer is null and the NotificationResponder accessor must not
    // be called.
    notificationResponder = std::make_unique<framework::NotificationResponder>(Manager, appEvents);
    co_return foundation::AsyncResult<>();
}

bool LocalNotificationsFeature::Available() const {
    return NotificationAuthorizationService::Instance().IsAuthorized();
}

engine::Event<bool>& LocalNotificationsFeature::OnAvailableChanged() const {
    return NotificationAuthorizationService::Instance().OnAuthorizationChanged;
}

// Null is ignored. A scheduler registered twice is kept once, otherwise its notifications would be
// planned twice.
void LocalNotificationsFeature::RegisterScheduler(ILocalNotificationScheduler* scheduler) {
    if (scheduler && !std::ranges::count(schedulers, scheduler))
        schedulers.push_back(scheduler);
}

// Does nothing for a scheduler that isn't registered.
void LocalNotificationsFeature::UnregisterScheduler(ILocalNotificationScheduler* scheduler) {
    std::erase(schedulers, scheduler);
}

void LocalNotificationsFeature::RequestAuthorization(bool isShowSettings, foundation::Block<> onSuccess,
                                                     foundation::FailBlock onFail) {
    NotificationAuthorizationService::Instance().RequestAuthorization(isShowSettings, std::move(onSuccess),
                                                                      std::move(onFail));
}

std::optional<NotificationData> LocalNotificationsFeature::GetLastRespondedNotificationData() const {
    return Manager.RespondedNotificationData();
}

// A pause can be followed by a quit without a resume, so Plan can run twice in a row. Cancelling
// the earlier ids first keeps the second run from doubling the notifications.
void LocalNotificationsFeature::Plan() {
    for (const int id : planned)
        Manager.CancelNotification(id);
    std::vector<GameNotification> all;
    // Everything is gathered before scheduling, because the manager keeps the minimum period only
    // within one batch. Separate calls could put two schedulers' notifications at the same moment.
    for (ILocalNotificationScheduler* scheduler : schedulers)
        std::ranges::move(scheduler->CreateNotifications(), std::back_inserter(all));
    planned = Manager.ScheduleNotifications(std::move(all));
}

// Cancelling covers the planned notifications too, so their ids are dropped and the next Plan
// doesn't cancel them again.
void LocalNotificationsFeature::OnAppResumed() {
    Manager.CancelAllNotifications();
    Manager.DismissAllNotifications();
    planned.clear();
}

// Plan comes first, while the manager is still fully in use; Dispose then ends its subscription.
void LocalNotificationsFeature::OnAppQuit() {
    Plan();
    Manager.Dispose();
}

void LocalNotificationsFeature::DescribeState(engine::Archive& state) {
    NotificationAuthorizationService::Instance().Describe(state);
}

// Asks again only if the save says that notifications were allowed and the phone now says they
// aren't. Without a save nothing is asked, so a new player doesn't get the request from here.
void LocalNotificationsFeature::StateRead(bool found) {
    NotificationAuthorizationService& service = NotificationAuthorizationService::Instance();
    if (found && service.PreviouslyAuthorized && !service.IsAuthorized())
        service.RequestAuthorization(false, nullptr, nullptr);
}

}  // namespace framework
