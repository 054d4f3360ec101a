/*
 * Builds the analytics events about the tracking question and hands them to the adapter. The
 * functions for views and answers only choose an event name; ReportAppTrackingEvent adds the basic
 * parameters and Post sends the result. ReportHasAdvertisingId adds a value of its own and goes to
 * Post directly, while SetAppTrackingStatusAttribute writes to the player's profile instead of
 * sending an event. The adapter may be null, and then nothing is sent.
 */
#include "framework/marketing/tracking/AppTrackingAnalyticsExtensions.h"

#include <utility>

#include "engine/base/Enums.h"
#include "foundation/DateUtils.h"
#include "framework/core/TimeModule.h"

namespace framework::AppTrackingAnalyticsExtensions {

namespace {

// Whole days, rounded down: with 86400 seconds in a day, 172799 gives 1 and 172800 gives 2.
int FullDays(std::int64_t seconds) { return static_cast<int>(seconds / foundation::DateUtils::SecondsInDay); }

// The check for null sits here, so the functions that report events don't need their own.
void Post(IAnalyticsAdapter* adapter, const char* name, EventParameters parameters) {
    if (adapter)
        adapter->PostEvent(name, std::move(parameters), {.currentSession = true});
}

}  // namespace

// Both times are read at the moment of the call, so events of one attempt can differ in them.
// offline_time is filled from TotalTime.
EventParameters CreateAppTrackingBasicParameters(int tryCount, const std::string& alertVersion) {
    return {{"alert_version", alertVersion},
            {"try_count", tryCount},
            {"online_time", FullDays(TimeModule::Instance().OnlineTime())},
            {"offline_time", FullDays(TimeModule::TotalTime())}};
}

void ReportAppTrackingEvent(IAnalyticsAdapter* adapter, const char* name, int tryCount,
                            const std::string& alertVersion) {
    Post(adapter, name, CreateAppTrackingBasicParameters(tryCount, alertVersion));
}

void ReportAppTrackingAlertView(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion) {
    ReportAppTrackingEvent(adapter, "app_tracking_alert_view", tryCount, alertVersion);
}

void ReportAppTrackingDecisionDelayed(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion) {
    ReportAppTrackingEvent(adapter, "app_tracking_alert_delayed", tryCount, alertVersion);
}

// The yes in the game's own alert; the answer to the system's alert has separate events.
void ReportAppTrackingApproved(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion) {
    ReportAppTrackingEvent(adapter, "app_tracking_alert_allowed", tryCount, alertVersion);
}

void ReportAppTrackingApprovedInSystemAlert(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion) {
    ReportAppTrackingEvent(adapter, "app_tracking_system_alert_allowed", tryCount, alertVersion);
}

void ReportAppTrackingDeniedInSystemAlert(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion) {
    ReportAppTrackingEvent(adapter, "app_tracking_system_alert_denied", tryCount, alertVersion);
}

// Changes in the settings have their own names, so they can be told apart from answers in the
// system alert.
void ReportAppTrackingApprovedInSettings(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion) {
    ReportAppTrackingEvent(adapter, "app_tracking_settings_allowed", tryCount, alertVersion);
}

void ReportAppTrackingDeniedInSettings(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion) {
    ReportAppTrackingEvent(adapter, "app_tracking_settings_denied", tryCount, alertVersion);
}

void ReportHasAdvertisingId(IAnalyticsAdapter* adapter, bool hasId, int tryCount, const std::string& alertVersion) {
    // Starts from the same four parameters as the other events, so has_idfa becomes the fifth.
    EventParameters parameters = CreateAppTrackingBasicParameters(tryCount, alertVersion);
    parameters.Add("has_idfa", hasId);
    Post(adapter, "has_advertising_id", std::move(parameters));
}

void SetAppTrackingStatusAttribute(IAnalyticsAdapter* adapter, AppTrackingStatus status) {
    // This doesn't pass through Post, so it needs its own check for null.
    if (adapter)
        adapter->AddStringToUserProfile("att_status", engine::NameOf(status));
}

}  // namespace framework::AppTrackingAnalyticsExtensions
