/*
 * Passes the links of the installation and of an opening to the profile analytics, both by way of
 * Report.
 */
#include "framework/marketing/tracking/AppMetricaTrackingService.h"

#include <nlohmann/json.hpp>

#include "engine/phone/Analytics.h"
#include "foundation/Logger.h"

namespace framework {

static void Report(const char* what, const std::string& url, const char* line) {
    // Without a link, nothing is logged or sent.
    if (url.empty())
        return;
    // Only line goes to the log; what names the event, and the url goes along as its parameter.
    foundation::Logger::Log("AppMetricaTrackingService", line);
    engine::ProfileAnalytics::Get().Report(what, {{"url", url}});
}

void AppMetricaTrackingService::SendAttributionUrl(const std::string& url) {
    Report("referral", url, "Reporting referral url to AppMetrica");
}

void AppMetricaTrackingService::SendOpenUrl(const std::string& url) {
    Report("opening", url, "Reporting app open url to AppMetrica");
}

}  // namespace framework
