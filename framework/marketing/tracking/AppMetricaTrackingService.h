#pragma once

#include "framework/marketing/tracking/InstallTracking.h"

namespace framework {

// The links may name the player, so the log only says that they were told.
class AppMetricaTrackingService : public IInstallTrackingService {
public:
    void SendAttributionUrl(const std::string& url) override;
    void SendOpenUrl(const std::string& url) override;
};

}  // namespace framework
