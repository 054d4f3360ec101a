/*
 * Lists how an attempt to ask about tracking can end, with two tests on the result. The order of
 * the values is part of the logic, because one test compares them by size.
 */
#pragma once

namespace framework {

enum class AppTrackingAlertRequestStatus {
    Undefined,
    Disabled,
    NotEnoughOnlineTime,
    NotEnoughOfflineTime,
    NotEnoughSessionTime,
    NotEnoughTimePassedFromPreviousAttempt,
    StatusRequestFailed,
    AuthorizationRequestFailed,
    // From here on, values count as the player's decision unless DisabledOrUserDecision excludes
    // them, so the place of a new value matters.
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

constexpr bool IsTrackingAuthorized(AppTrackingAlertRequestStatus status) {
    using enum AppTrackingAlertRequestStatus;
    return status == AppTrackingAuthorized || status == AppTrackingAuthorizedAfterSettings;
}

constexpr bool DisabledOrUserDecision(AppTrackingAlertRequestStatus status) {
    using enum AppTrackingAlertRequestStatus;
    // AppTrackingDenied is 9 and the limit 8, so it passes; StatusRequestFailed is 6 and doesn't.
    return status == Disabled || (status >= AppTrackingRestricted && status != StatusRequestFailedAfterSettings);
}

}  // namespace AppTrackingAlertRequestStatusExtensions
}  // namespace framework
