/*
 * Turns each step of an advertisement into a named analytics event with its parameters. Every
 * function ends in Post, which is the only place that touches the adapter. The names for rewarded
 * ads begin with ads_rew and those for interstitial ads with ads_int, while ads_view and the
 * watched counts cover both kinds.
 */
#include "framework/marketing/ads/AnalyticsExtensions.h"

#include <utility>

#include "framework/marketing/analytics/IAnalyticsAdapter.h"

namespace framework::AnalyticsExtensions {

// Events ask for the country as an additional property unless the caller passes its own value for
// more.
static void Post(IAnalyticsAdapter* adapter, const std::string& name, EventParameters parameters,
                 AdditionalProps more = {.country = true}) {
    // Without an adapter the event is dropped and not kept for later.
    if (adapter)
        adapter->PostEvent(name, std::move(parameters), more);
}

void AdsRewRequest(IAnalyticsAdapter* adapter, const std::string& source) {
    // The last {} replaces the default of more, so this event doesn't set country explicitly; the
    // interstitial request does the same.
    Post(adapter, "ads_rew_request", {{"source", source}}, {});
}

void AdsRewError(IAnalyticsAdapter* adapter, const std::string& error, const std::string& platform) {
    Post(adapter, "ads_rew_error", {{"error", error}, {"platform", platform}});
}

void AdsRewStart(IAnalyticsAdapter* adapter, const std::string& platform) {
    Post(adapter, "ads_rew_start", {{"platform", platform}});
}

// Here {} stands for the empty parameters, so more keeps its default with the country.
void AdsRewNoTapNReload(IAnalyticsAdapter* adapter) { Post(adapter, "ads_rew_no_tap_n_reload", {}); }

void AdsRewView(IAnalyticsAdapter* adapter, const std::string& platform, const std::string& source) {
    Post(adapter, "ads_rew_view", {{"platform", platform}, {"source", source}});
}

void AdsRewSkip(IAnalyticsAdapter* adapter, const std::string& platform) {
    Post(adapter, "ads_rew_skip", {{"platform", platform}});
}

void AdsRewClick(IAnalyticsAdapter* adapter, const std::string& platform) {
    Post(adapter, "ads_rew_click", {{"platform", platform}});
}

void AdsRewNo(IAnalyticsAdapter* adapter) { Post(adapter, "ads_rew_no", {}); }

void AdsIntRequest(IAnalyticsAdapter* adapter, const std::string& source) {
    Post(adapter, "ads_int_request", {{"source", source}}, {});
}

void AdsIntError(IAnalyticsAdapter* adapter, const std::string& error, const std::string& platform) {
    Post(adapter, "ads_int_error", {{"error", error}, {"platform", platform}});
}

void AdsIntStart(IAnalyticsAdapter* adapter, const std::string& platform) {
    Post(adapter, "ads_int_start", {{"platform", platform}});
}

void AdsIntNo(IAnalyticsAdapter* adapter) { Post(adapter, "ads_int_no", {}); }

void AdsIntView(IAnalyticsAdapter* adapter, const std::string& platform) {
    Post(adapter, "ads_int_view", {{"platform", platform}});
}

void AdsView(IAnalyticsAdapter* adapter, const std::string& platform) {
    // AdsManager sends this in addition to the view event of the particular kind.
    Post(adapter, "ads_view", {{"platform", platform}});
}

void AdsWatched(IAnalyticsAdapter* adapter, std::int64_t count) {
    // The count is part of the name and not a parameter: 10 gives ads_10_watched.
    Post(adapter, "ads_" + std::to_string(count) + "_watched", {});
}

void ApplovinMaxFailLoad(IAnalyticsAdapter* adapter, const std::string& adUnitId, int errorCode) {
    Post(adapter, "applovin_max_fail_load", {{"adUnitId", adUnitId}, {"errorCode", errorCode}});
}

}  // namespace framework::AnalyticsExtensions
