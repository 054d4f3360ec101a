/*
 * Carries install links from the attribution providers to the tracking services.
 * ProcessAttribution registers first and then asks for links, while the sending step can also be
 * run alone.
 */
#include "framework/marketing/tracking/InstallTrackingManager.h"

#include "foundation/Logger.h"

namespace framework {

InstallTrackingManager::InstallTrackingManager() {
    // The services change from unique to shared ownership here, because the link callbacks hold
    // them too.
    for (auto& service : InstallTrackingServiceFactory::CreateServices())
        trackingServices.push_back(std::move(service));
}

void InstallTrackingManager::RegisterForAttribution() {
    for (const auto& registrar : attributionRegistrars)
        registrar->Register();
}

void InstallTrackingManager::SendAttributionToTrackingServices() {
    if (trackingServices.empty())
        return;
    // Builds a callback for one of the two sending methods. It holds its own copy of the service
    // list, so a late answer still finds the services alive. An empty link is dropped.
    const auto tellAll = [services = trackingServices](void (IInstallTrackingService::*tell)(const std::string& url)) {
        return [services, tell](const std::string& url) {
            if (!url.empty())
                for (const auto& service : services)
                    (*service.*tell)(url);
        };
    };
    const auto onFail = [](std::int64_t, const std::string& message) {
        foundation::Logger::Log("InstallTrackingManager", message);
    };
    for (const auto& provider : attributionProviders) {
        if (provider->UrlReceived())
            continue;
        provider->GetAttributionUrl(tellAll(&IInstallTrackingService::SendAttributionUrl), onFail);
        provider->GetOpenUrl(tellAll(&IInstallTrackingService::SendOpenUrl), onFail);
    }
}

void InstallTrackingManager::ProcessAttribution() {
    RegisterForAttribution();
    SendAttributionToTrackingServices();
}

}  // namespace framework
