#pragma once

namespace framework {

// The result of asking for permission to track.
enum class AppTrackingAlertRequestStatus {
    Undefined,
    Disabled,
    NotEnoughOnlineTime,
    NotEnoughOfflineTime,
    NotEnoughSessionTime,
    NotEnoughTimePassedFromPreviousAttempt,
    StatusRequestFailed,
    AuthorizationRequestFailed,
    AppTrackingRestricted,
    AppTrackingDenied,
    AppTrackingDecisionDelayed,
    AppTrackingAuthorized,
    StatusRequestFailedAfterSettings,
    AppTrackingAuthorizedAfterSettings,
    AppTrackingDeniedAfterSettings,
    AppTrackingRestrictedAfterSettings
};

namespace AppTrackingAlertRequestStatusExtensions {

// True only if the phone has confirmed that the player allows tracking. If the question is disabled, tracking isn't
// allowed.
constexpr bool IsTrackingAuthorized(AppTrackingAlertRequestStatus status) {
    using enum AppTrackingAlertRequestStatus;
    return status == AppTrackingAuthorized || status == AppTrackingAuthorizedAfterSettings;
}

// True: the player needn't be asked again.
constexpr bool DisabledOrUserDecision(AppTrackingAlertRequestStatus status) {
    using enum AppTrackingAlertRequestStatus;
    return status == Disabled || (status >= AppTrackingRestricted && status != StatusRequestFailedAfterSettings);
}

}  // namespace AppTrackingAlertRequestStatusExtensions
}  // namespace framework
