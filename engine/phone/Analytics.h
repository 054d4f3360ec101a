#pragma once

#include <string>

#include "engine/base/Json.h"
#include "engine/phone/PhoneService.h"

namespace engine {

class Analytics {
public:
    virtual ~Analytics() = default;

    virtual void Send(std::string event, Json parameters) = 0;
    virtual void SetUser(std::string id) = 0;
    // `what` is "profile", "property", "revenue", "referral" or "opening".
    virtual void Report(std::string what, Json data) = 0;
};

class ProfileAnalytics : public Analytics, public PhoneService<ProfileAnalytics> {};  // accepts nested parameters
// Only accepts parameters without nesting: texts, whole numbers and fractions.
class TypedAnalytics : public Analytics, public PhoneService<TypedAnalytics> {};

}  // namespace engine
