/*
 * Defines what AnalyticsFeature can ask of a service. Each service must copy itself, name its
 * settings and send events with or without parameters. The other calls, among them those for the
 * player's profile, do nothing unless overridden, so a service can ignore what it has no use for.
 */
#pragma once

#include <memory>
#include <string>

#include "engine/base/Archive.h"
#include "framework/marketing/analytics/EventParameters.h"

namespace framework {
class IAnalyticsAdapter;
class IGameAdapter;

class AnalyticsService {
public:
    virtual ~AnalyticsService() = default;
    // Services are held by pointers to this base, so only the derived class knows the full type to
    // copy.
    virtual std::unique_ptr<AnalyticsService> Copy() const = 0;
    virtual void Describe(engine::Archive& archive) { archive("Enabled", Enabled); }

    virtual std::string ConfigKey() const = 0;  // the key of its settings in the parameters file
    virtual void Init(const engine::Json& config) {}

    virtual void SendEvent(const std::string& name, const EventParameters& parameters) = 0;
    virtual void SendEvent(const std::string& name) = 0;

    virtual void AddNumberToUserProfile(const std::string& key, double value) {}
    virtual void AddStringToUserProfile(const std::string& key, const std::string& value) {}
    virtual void AddBoolToUserProfile(const std::string& key, bool value) {}
    virtual void AddCounterToUserProfile(const std::string& key, double delta) {}
    virtual void ReportUserProfile() {}
    virtual void SetUserProfileId(const std::string& id) {}
    virtual void ResumeApp() {}

    bool Enabled = true;
    // Neither adapter is owned by the service.
    IGameAdapter* GameAdapter = nullptr;  // both adapters are null until the game has started
    IAnalyticsAdapter* AnalyticsAdapter = nullptr;
};

}  // namespace framework
