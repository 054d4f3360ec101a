#pragma once

#include "framework/marketing/tracking/InstallTracking.h"

namespace framework {

// Passes on through which link the game was installed, from those who know it to those who count it.
class InstallTrackingManager {
public:
    std::vector<std::unique_ptr<IAttributionRegistrar>> attributionRegistrars =
        AttributionRegistrarsFactory::CreateRegistrars();
    std::vector<std::unique_ptr<IAttributionProvider>> attributionProviders =
        AttributionProviderFactory::CreateProviders();
    std::vector<std::shared_ptr<IInstallTrackingService>> trackingServices;

    InstallTrackingManager();

    void RegisterForAttribution();
    void SendAttributionToTrackingServices();  // what has not been told yet
    void ProcessAttribution();
    void ProcessAttributionOnApprovedTracking() { SendAttributionToTrackingServices(); }
};

}  // namespace framework
