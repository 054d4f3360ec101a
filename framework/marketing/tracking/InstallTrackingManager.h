#pragma once

#include "framework/marketing/tracking/InstallTracking.h"

namespace framework {

// Passes the link with which the game was installed from the providers that know it to the services that count it.
class InstallTrackingManager {
public:
    std::vector<std::unique_ptr<IAttributionRegistrar>> attributionRegistrars =
        AttributionRegistrarsFactory::CreateRegistrars();
    std::vector<std::unique_ptr<IAttributionProvider>> attributionProviders =
        AttributionProviderFactory::CreateProviders();
    std::vector<std::shared_ptr<IInstallTrackingService>> trackingServices;

    InstallTrackingManager();

    void RegisterForAttribution();
    void SendAttributionToTrackingServices();  // only sends links that haven't been sent yet
    void ProcessAttribution();
    void ProcessAttributionOnApprovedTracking() { SendAttributionToTrackingServices(); }
};

}  // namespace framework
