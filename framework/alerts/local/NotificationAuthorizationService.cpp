#include "framework/alerts/local/NotificationAuthorizationService.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Singles.h"
#include "engine/data/JsonView.h"
#include "engine/phone/Notifications.h"

namespace framework {

namespace {
constexpr const char* previouslyAuthorizedKey = "authrzd";
}

NotificationAuthorizationService& NotificationAuthorizationService::Instance() {
    return engine::Singles::Now().Of<NotificationAuthorizationService>();
}

bool NotificationAuthorizationService::IsAuthorized() const { return engine::Notifications::Get().Allowed(); }

void NotificationAuthorizationService::RequestAuthorization(bool openPlatformSettings, foundation::Block<> onSuccess,
                                                            foundation::FailBlock onFail) {
    const bool before = IsAuthorized();
    if (before)
        return onSuccess();
    engine::Notifications::Get().AskPermission(
        openPlatformSettings, [this, onSuccess = std::move(onSuccess), onFail = std::move(onFail)](bool allowed) {
            if (allowed)
                OnAuthorizationChanged.Raise(true);
            if (allowed)
                onSuccess();
            else
                onFail(-1, "The player does not allow notifications.");
        });
}

void NotificationAuthorizationService::Initialize(const engine::Json& saved) {
    if (std::exchange(initialized, true))
        return;
    PreviouslyAuthorized = engine::JsonView(saved)[previouslyAuthorizedKey].Bool(IsAuthorized());
}

engine::Json NotificationAuthorizationService::ToJson() const { return {{previouslyAuthorizedKey, IsAuthorized()}}; }

}  // namespace framework
