#pragma once

#include <string>

#include "engine/base/Json.h"
#include "engine/phone/PhoneService.h"

namespace engine {

// Where the game tells what its players do.
class Analytics {
public:
    virtual ~Analytics() = default;

    virtual void Send(std::string event, Json parameters) = 0;
    virtual void SetUser(std::string id) = 0;
    virtual void Report(std::string what, Json data) = 0;  // "profile", "property", "revenue", "referral", "opening"
};

class ProfileAnalytics : public Analytics, public PhoneService<ProfileAnalytics> {};  // parameters may nest
class TypedAnalytics : public Analytics,
                       public PhoneService<TypedAnalytics> {};  // flat: texts, whole numbers, fractions

}  // namespace engine
