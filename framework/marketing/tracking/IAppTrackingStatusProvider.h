#pragma once

#include "engine/core/Task.h"
#include "framework/marketing/tracking/AppTrackingStatus.h"

namespace framework {

class IAppTrackingStatusProvider {
public:
    virtual ~IAppTrackingStatusProvider() = default;
    virtual bool AuthorizationRequestedEarlier() const = 0;
    virtual engine::Task<AppTrackingStatus> GetStatusAsync() = 0;  // Undefined if the phone gives no answer
};

}  // namespace framework
