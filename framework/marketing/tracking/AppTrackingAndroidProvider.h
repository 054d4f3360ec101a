/*
 * Declares the provider whose only state is the id request in progress; the handler class is just
 * named here, so users of this header don't need its definition.
 */
#pragma once

#include <memory>

#include "framework/marketing/tracking/AppTrackingProvider.h"

namespace framework {
class AppTrackingRequestIdHandler;

// For phones that allow tracking without a question.
class AppTrackingAndroidProvider : public AppTrackingProvider {
public:
    engine::Task<foundation::AsyncResult<AppTrackingStatus>> GetAppTrackingStatusAsync() override;
    engine::Task<foundation::AsyncResult<bool>> GetAdvertisingIdAvailability() override;
    engine::Task<foundation::AsyncResult<std::string>> GetAdvertisingIdAsync() override;
    engine::Task<foundation::AsyncResult<AppTrackingStatus>> RequestAppTrackingAuthorizationAsync() override;
    void RequestAppTrackingSystemSettings() override;

private:
    // Not null only while GetAdvertisingIdAsync waits for an answer; this is what limits it to one
    // request at a time.
    std::shared_ptr<AppTrackingRequestIdHandler> currentHandler;
};

}  // namespace framework
