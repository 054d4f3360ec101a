/*
 * Separates the tracking feature from the phone it runs on. Questions are answered by tasks whose
 * result can be a failure, so callers check Success() before they use Result().
 */
#pragma once

#include <memory>
#include <string>

#include "engine/core/Task.h"
#include "foundation/AsyncResult.h"
#include "framework/marketing/tracking/AppTrackingStatus.h"

namespace framework {

class AppTrackingProvider {
public:
    virtual ~AppTrackingProvider() = default;

    virtual engine::Task<foundation::AsyncResult<AppTrackingStatus>> GetAppTrackingStatusAsync() = 0;
    virtual engine::Task<foundation::AsyncResult<bool>> GetAdvertisingIdAvailability() = 0;
    virtual engine::Task<foundation::AsyncResult<std::string>> GetAdvertisingIdAsync() = 0;
    virtual engine::Task<foundation::AsyncResult<AppTrackingStatus>> RequestAppTrackingAuthorizationAsync() = 0;
    // Gives no answer; a caller who needs the outcome asks for the status afterwards.
    virtual void RequestAppTrackingSystemSettings() = 0;
};

namespace AppTrackingProviderFactory {

// The caller owns the provider.
std::unique_ptr<AppTrackingProvider> Create();

}  // namespace AppTrackingProviderFactory

}  // namespace framework
