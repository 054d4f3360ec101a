/*
 * Plays the phone's part with a single field, currentStatus, which decides the status, the
 * availability and the kind of id returned. A request for authorization sets it to Authorized, and
 * nothing here sets it back.
 */
#include "framework/marketing/tracking/AppTrackingEditorProvider.h"

#include "engine/data/RandomKeys.h"
#include "foundation/Logger.h"

namespace framework {

using foundation::AsyncResult;

static void LogMessage(const char* text) { foundation::Logger::Log("AppTracking", text); }

engine::Task<AsyncResult<AppTrackingStatus>> AppTrackingEditorProvider::GetAppTrackingStatusAsync() {
    LogMessage("Requested app tracking status");
    co_return currentStatus;
}

engine::Task<AsyncResult<AppTrackingStatus>> AppTrackingEditorProvider::RequestAppTrackingAuthorizationAsync() {
    // Must come before GetAppTrackingStatusAsync, which reads this field to give the answer.
    currentStatus = AppTrackingStatus::Authorized;
    LogMessage("Requested authorization, allowing in editor");
    return GetAppTrackingStatusAsync();
}

engine::Task<AsyncResult<bool>> AppTrackingEditorProvider::GetAdvertisingIdAvailability() {
    co_return currentStatus == AppTrackingStatus::Authorized;
}

engine::Task<AsyncResult<std::string>> AppTrackingEditorProvider::GetAdvertisingIdAsync() {
    if (currentStatus != AppTrackingStatus::Authorized) {
        LogMessage("Requested advertising id, not authorized, returning zeroes");
        co_return std::string(DefaultId);
    }
    LogMessage("Requested advertising id, generating random in editor");
    // The identifier isn't kept: each authorized call asks for another one, so callers can't count
    // on getting the same id twice.
    co_return engine::RandomKeys::Get().Identifier();
}

void AppTrackingEditorProvider::RequestAppTrackingSystemSettings() { LogMessage("Open system settings"); }

}  // namespace framework
