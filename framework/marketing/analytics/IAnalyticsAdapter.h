/*
 * Lets game code send events and change the player's profile without depending on
 * AnalyticsFeature, which implements this interface.
 */
#pragma once

#include <string>

#include "framework/marketing/analytics/EventParameters.h"

namespace framework {

// Flags that go with PostEvent to choose the additional properties. All are off by default, so a
// caller names just the ones it wants, as in {.country = true}.
class AdditionalProps {
public:
    bool day = false, currentSession = false, country = false;
};

// CoreDefaultsFeature::AnalyticsAdapter() returns it, or null until the game has started.
class IAnalyticsAdapter {
public:
    virtual ~IAnalyticsAdapter() = default;
    virtual void PostEvent(const std::string& name, EventParameters parameters, AdditionalProps additionalProps) = 0;

    virtual void AddUserProfileCounter(const std::string& key, double delta) = 0;
    virtual void AddStringToUserProfile(const std::string& key, const std::string& value) = 0;
    virtual void AddBoolToUserProfile(const std::string& key, bool value) = 0;
    virtual void AddNumberToUserProfile(const std::string& key, double value) = 0;
};

}  // namespace framework
