/*
 * Provides two registrars whose Register only writes a line to the log, each under its own class
 * name; they keep no state, so repeated calls just repeat the line.
 */
#pragma once

#include "foundation/Logger.h"
#include "framework/marketing/tracking/InstallTracking.h"

namespace framework {

class AttributionRegistrarMock : public IAttributionRegistrar {
public:
    void Register() override { foundation::Logger::Log("AttributionRegistrarMock", "Registered for attribution."); }
};

class iOSAttributionRegistrar : public IAttributionRegistrar {
public:
    void Register() override {
        foundation::Logger::Log("iOSAttributionRegistrar", "Registered for ad network attribution");
    }
};

}  // namespace framework
