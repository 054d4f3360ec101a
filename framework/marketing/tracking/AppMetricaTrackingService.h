#pragma once

#include "framework/marketing/tracking/InstallTracking.h"

namespace framework {

// Tells a service with which links the game was installed and opened. They may identify the player, so the log only
// says that they were sent.
class AppMetricaTrackingService : public IInstallTrackingService {
public:
    void SendAttributionUrl(const std::string& url) override;
    void SendOpenUrl(const std::string& url) override;
};

}  // namespace framework
