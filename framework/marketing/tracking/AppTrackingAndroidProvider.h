#pragma once

#include <memory>

#include "framework/marketing/tracking/AppTrackingProvider.h"

namespace framework {
class AppTrackingRequestIdHandler;

// These phones allow it by themselves.
class AppTrackingAndroidProvider : public AppTrackingProvider {
public:
    engine::Task<foundation::AsyncResult<AppTrackingStatus>> GetAppTrackingStatusAsync() override;
    engine::Task<foundation::AsyncResult<bool>> GetAdvertisingIdAvailability() override;
    engine::Task<foundation::AsyncResult<std::string>> GetAdvertisingIdAsync() override;  // one request at a time
    engine::Task<foundation::AsyncResult<AppTrackingStatus>> RequestAppTrackingAuthorizationAsync() override;
    void RequestAppTrackingSystemSettings() override;

private:
    std::shared_ptr<AppTrackingRequestIdHandler> currentHandler;  // none: no request is under way
};

}  // namespace framework
