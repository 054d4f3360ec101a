#pragma once

#include "framework/marketing/tracking/AppTrackingProvider.h"

namespace framework {

// Base class for phones that ask their owner about tracking.
class AppTrackingBaseIosProvider : public AppTrackingProvider {
public:
    static constexpr const char* DefaultAdvertisingId = "00000000-0000-0000-0000-000000000000";

    engine::Task<foundation::AsyncResult<bool>> GetAdvertisingIdAvailability() override;
};

}  // namespace framework
