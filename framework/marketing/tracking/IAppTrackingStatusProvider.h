#pragma once

#include "engine/core/Task.h"
#include "framework/marketing/tracking/AppTrackingStatus.h"

namespace framework {

// Whom advertisements ask whether the player may be known.
class IAppTrackingStatusProvider {
public:
    virtual ~IAppTrackingStatusProvider() = default;
    virtual bool AuthorizationRequestedEarlier() const = 0;
    virtual engine::Task<AppTrackingStatus> GetStatusAsync() = 0;  // Undefined when the phone does not say
};

}  // namespace framework
