#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/Block.h"

namespace framework {

// Tells an advertiser that the game was installed.
class IAttributionRegistrar {
public:
    virtual ~IAttributionRegistrar() = default;
    virtual void Register() = 0;
};

// Knows the links through which the game was installed and opened.
class IAttributionProvider {
public:
    virtual ~IAttributionProvider() = default;
    virtual bool UrlReceived() const = 0;  // it has told them already
    virtual void GetAttributionUrl(foundation::Block<std::string> onSuccess, foundation::FailBlock onFail) = 0;
    virtual void GetOpenUrl(foundation::Block<std::string> onSuccess, foundation::FailBlock onFail) = 0;
};

// Wants to know them.
class IInstallTrackingService {
public:
    virtual ~IInstallTrackingService() = default;
    virtual void SendAttributionUrl(const std::string& url) = 0;
    virtual void SendOpenUrl(const std::string& url) = 0;
};

// Follows the player, once he has allowed it.
class IAppTracker {
public:
    virtual ~IAppTracker() = default;
    virtual void SetTrackingStatus(bool enabled) = 0;
};

// Who takes part in this game.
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
