/*
 * Owns the registrars, providers and services of install tracking and runs them in order. The
 * lists are filled on construction, so the object is ready for use at once.
 */
#pragma once

#include "framework/marketing/tracking/InstallTracking.h"

namespace framework {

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
    // Registration isn't repeated here; only providers that haven't given their links are asked.
    void ProcessAttributionOnApprovedTracking() { SendAttributionToTrackingServices(); }
};

}  // namespace framework
