/*
 * Declares one function for each analytics event of the advertisements, so that event names and
 * parameter keys stay in one place. The adapter may be null in any of them; the call then has no
 * effect.
 */
#pragma once

#include <cstdint>
#include <string>

namespace framework {
class IAnalyticsAdapter;

namespace AnalyticsExtensions {

void AdsRewRequest(IAnalyticsAdapter* adapter, const std::string& source);
// The platform is "unknown" when the request failed before a network was chosen.
void AdsRewError(IAnalyticsAdapter* adapter, const std::string& error, const std::string& platform);
void AdsRewStart(IAnalyticsAdapter* adapter, const std::string& platform);
void AdsRewNoTapNReload(IAnalyticsAdapter* adapter);
// The source is the one given with the request, so views can be matched to the place that asked
// for them.
void AdsRewView(IAnalyticsAdapter* adapter, const std::string& platform, const std::string& source);
void AdsRewSkip(IAnalyticsAdapter* adapter, const std::string& platform);
void AdsRewClick(IAnalyticsAdapter* adapter, const std::string& platform);
void AdsRewNo(IAnalyticsAdapter* adapter);

void AdsIntRequest(IAnalyticsAdapter* adapter, const std::string& source);
void AdsIntError(IAnalyticsAdapter* adapter, const std::string& error, const std::string& platform);
void AdsIntStart(IAnalyticsAdapter* adapter, const std::string& platform);
void AdsIntNo(IAnalyticsAdapter* adapter);
void AdsIntView(IAnalyticsAdapter* adapter, const std::string& platform);

void AdsView(IAnalyticsAdapter* adapter, const std::string& platform);
// Each different count produces an event name of its own.
void AdsWatched(IAnalyticsAdapter* adapter, std::int64_t count);
void ApplovinMaxFailLoad(IAnalyticsAdapter* adapter, const std::string& adUnitId, int errorCode);

}  // namespace AnalyticsExtensions
}  // namespace framework
