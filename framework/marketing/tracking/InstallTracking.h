/*
 * Defines the roles in install tracking and the factories that choose who fills them. Registrars
 * are started first, then providers are asked for links, and each link is passed on to the
 * tracking services. The factories return new objects that the caller owns.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/Block.h"

namespace framework {

class IAttributionRegistrar {
public:
    virtual ~IAttributionRegistrar() = default;
    virtual void Register() = 0;
};

class IAttributionProvider {
public:
    virtual ~IAttributionProvider() = default;
    virtual bool UrlReceived() const = 0;  // true: the provider has already given its links
    // The answer comes through a callback, perhaps after the call has returned, so whatever the
    // callbacks use must live long enough.
    virtual void GetAttributionUrl(foundation::Block<std::string> onSuccess, foundation::FailBlock onFail) = 0;
    virtual void GetOpenUrl(foundation::Block<std::string> onSuccess, foundation::FailBlock onFail) = 0;
};

class IInstallTrackingService {
public:
    virtual ~IInstallTrackingService() = default;
    virtual void SendAttributionUrl(const std::string& url) = 0;
    virtual void SendOpenUrl(const std::string& url) = 0;
};

class IAppTracker {
public:
    virtual ~IAppTracker() = default;
    virtual void SetTrackingStatus(bool enabled) = 0;
};

namespace AttributionRegistrarsFactory {
std::vector<std::unique_ptr<IAttributionRegistrar>> CreateRegistrars();
}
namespace AttributionProviderFactory {
std::vector<std::unique_ptr<IAttributionProvider>> CreateProviders();
}
namespace InstallTrackingServiceFactory {
std::vector<std::unique_ptr<IInstallTrackingService>> CreateServices();
}
namespace AppTrackerFactory {
std::vector<std::unique_ptr<IAppTracker>> Create();
}

}  // namespace framework
