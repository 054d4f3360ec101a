/*
 * Asks the phone for permission to show notifications and remembers what an earlier run had. The
 * current state is read from the phone each time; only PreviouslyAuthorized comes from the save.
 */
#include "framework/alerts/local/NotificationAuthorizationService.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/phone/Notifications.h"

namespace framework {

NotificationAuthorizationService& NotificationAuthorizationService::Instance() {
    return engine::Singles::Now().Of<NotificationAuthorizationService>();
}

bool NotificationAuthorizationService::IsAuthorized() const { return engine::Notifications::Get().Allowed(); }

void NotificationAuthorizationService::RequestAuthorization(bool openPlatformSettings, foundation::Block<> onSuccess,
                                                            foundation::FailBlock onFail) {
    const bool before = IsAuthorized();
    // With permission already given, the handler runs before this method returns, and no change is
    // raised.
    if (before)
        return onSuccess();
    engine::Notifications::Get().AskPermission(
        openPlatformSettings, [this, onSuccess = std::move(onSuccess), onFail = std::move(onFail)](bool allowed) {
            // Listeners hear of the change before the caller's handler runs. A refusal raises
            // nothing, since the state was already false.
            if (allowed)
                OnAuthorizationChanged.Raise(true);
            if (allowed)
                onSuccess();
            else
                onFail(-1, "The player does not allow notifications.");
        });
}

void NotificationAuthorizationService::Describe(engine::Archive& archive) {
    // Writing stores the phone's current answer. Reading replaces only this local value, which is
    // then kept for LocalNotificationsFeature::StateRead to compare.
    bool authorized = IsAuthorized();
    archive("authrzd", authorized);
    if (archive.Reading())
        PreviouslyAuthorized = authorized;
}

}  // namespace framework
