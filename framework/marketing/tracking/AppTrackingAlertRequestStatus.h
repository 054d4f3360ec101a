#pragma once

namespace framework {

// What came of an attempt to be allowed to track.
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

// Only a phone that says so: a question that is switched off is no yes.
constexpr bool IsTrackingAuthorized(AppTrackingAlertRequestStatus status) {
    using enum AppTrackingAlertRequestStatus;
    return status == AppTrackingAuthorized || status == AppTrackingAuthorizedAfterSettings;
}

// There is nothing left to ask.
constexpr bool DisabledOrUserDecision(AppTrackingAlertRequestStatus status) {
    using enum AppTrackingAlertRequestStatus;
    return status == Disabled || (status >= AppTrackingRestricted && status != StatusRequestFailedAfterSettings);
}

}  // namespace AppTrackingAlertRequestStatusExtensions
}  // namespace framework
