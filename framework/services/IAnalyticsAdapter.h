#pragma once

#include <string>

#include "engine/base/Json.h"

namespace framework {

// What is added to an event that somebody posts.
class AdditionalProps {
public:
    bool day = false, currentSession = false, country = false;
};

// Where everybody tells what players do.
class IAnalyticsAdapter {
public:
    virtual ~IAnalyticsAdapter() = default;
    virtual void PostEvent(const std::string& name, engine::Json parameters, AdditionalProps additionalProps) = 0;
};

}  // namespace framework
