#pragma once

#include "framework/marketing/tracking/AppTrackingProvider.h"

namespace framework {

// Takes the phone's place: the player is undecided until he is asked, and then always allows tracking. No code uses
// this class.
class AppTrackingEditorProvider : public AppTrackingProvider {
public:
    static constexpr const char* DefaultId = "00000000-0000-0000-0000-000000000000";

    engine::Task<foundation::AsyncResult<AppTrackingStatus>> GetAppTrackingStatusAsync() override;
    engine::Task<foundation::AsyncResult<bool>> GetAdvertisingIdAvailability() override;
    engine::Task<foundation::AsyncResult<std::string>> GetAdvertisingIdAsync() override;
    engine::Task<foundation::AsyncResult<AppTrackingStatus>> RequestAppTrackingAuthorizationAsync() override;
    void RequestAppTrackingSystemSettings() override;

private:
    AppTrackingStatus currentStatus = AppTrackingStatus::Undefined;
};

}  // namespace framework
