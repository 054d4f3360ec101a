#pragma once

#include <string_view>

#include "engine/phone/Tracking.h"

namespace framework {

using AppTrackingStatus = engine::TrackingStatus;

namespace AppTrackingStatusExtensions {

constexpr bool CanLoadAds(AppTrackingStatus status) { return status != AppTrackingStatus::Undefined; }
constexpr bool ShouldRequestAuthorization(AppTrackingStatus status) { return status == AppTrackingStatus::Undefined; }
constexpr bool CanRequestAdvertisingId(AppTrackingStatus status) { return status == AppTrackingStatus::Authorized; }

}  // namespace AppTrackingStatusExtensions

namespace AppTrackingStatusUtils {

AppTrackingStatus FromString(std::string_view text);  // by its name in any letter case; throws for other texts

}  // namespace AppTrackingStatusUtils
}  // namespace framework
