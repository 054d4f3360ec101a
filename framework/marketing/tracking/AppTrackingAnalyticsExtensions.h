/*
 * Declares the functions that report the steps of the tracking question as events, and one that
 * notes the status in the player's profile. They keep no state: the caller passes the adapter and
 * the numbers each time, and with a null adapter nothing is sent.
 */
#pragma once

#include <string>

#include "framework/marketing/analytics/IAnalyticsAdapter.h"
#include "framework/marketing/tracking/AppTrackingStatus.h"

// Reports to analytics how players answer the question about tracking. tryCount: how often this player was shown the
// AppTrackingAlert. alertVersion: AppTrackingParameters::Version.
namespace framework::AppTrackingAnalyticsExtensions {

// For events that need more than the four common values: take these and add to them.
EventParameters CreateAppTrackingBasicParameters(int tryCount, const std::string& alertVersion);

// Sends the basic parameters under the given name; the functions for views and answers below call
// it with fixed names.
void ReportAppTrackingEvent(IAnalyticsAdapter* adapter, const char* name, int tryCount,
                            const std::string& alertVersion);
void ReportAppTrackingAlertView(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion);
void ReportAppTrackingDecisionDelayed(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion);
void ReportAppTrackingApproved(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion);
void ReportAppTrackingApprovedInSystemAlert(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion);
void ReportAppTrackingDeniedInSystemAlert(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion);
void ReportAppTrackingApprovedInSettings(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion);
void ReportAppTrackingDeniedInSettings(IAnalyticsAdapter* adapter, int tryCount, const std::string& alertVersion);
// Sends hasId only as true or false, not the id itself.
void ReportHasAdvertisingId(IAnalyticsAdapter* adapter, bool hasId, int tryCount, const std::string& alertVersion);
// Stores the status as text under att_status; no event is sent.
void SetAppTrackingStatusAttribute(IAnalyticsAdapter* adapter, AppTrackingStatus status);

}  // namespace framework::AppTrackingAnalyticsExtensions
