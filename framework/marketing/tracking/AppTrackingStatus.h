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

// Reads the name of a status, in upper or lower case; throws for other texts.
AppTrackingStatus FromString(std::string_view text);

}  // namespace AppTrackingStatusUtils
}  // namespace framework
