/*
 * Supplies the concrete parts that InstallTrackingManager works with. This build has a mock
 * registrar and the AppMetrica service, while the lists of providers and app trackers are empty.
 */
#include "framework/marketing/tracking/InstallTracking.h"

#include "framework/marketing/tracking/AppMetricaTrackingService.h"
#include "framework/marketing/tracking/AttributionRegistrars.h"

namespace framework {

std::vector<std::unique_ptr<IAttributionRegistrar>> AttributionRegistrarsFactory::CreateRegistrars() {
    std::vector<std::unique_ptr<IAttributionRegistrar>> registrars;
    registrars.push_back(std::make_unique<AttributionRegistrarMock>());
    return registrars;
}

// With no providers, InstallTrackingManager has nobody to ask for links, so its services are sent
// none.
std::vector<std::unique_ptr<IAttributionProvider>> AttributionProviderFactory::CreateProviders() { return {}; }

std::vector<std::unique_ptr<IInstallTrackingService>> InstallTrackingServiceFactory::CreateServices() {
    std::vector<std::unique_ptr<IInstallTrackingService>> services;
    services.push_back(std::make_unique<AppMetricaTrackingService>());
    return services;
}

std::vector<std::unique_ptr<IAppTracker>> AppTrackerFactory::Create() { return {}; }

}  // namespace framework
