#pragma once

#include <string>

#include "engine/core/Answer.h"
#include "engine/phone/PhoneService.h"

namespace engine {

enum class TrackingStatus { Undefined, Restricted, Denied, Authorized };

// Whether advertisers may know the player again.
class Tracking : public PhoneService<Tracking> {
public:
    virtual TrackingStatus Status() const = 0;
    virtual void Ask(Done<TrackingStatus> done) = 0;
    virtual void AdvertisingId(Done<std::string> done) = 0;  // all zeros until it is allowed
    virtual void OpenSettings() = 0;
};

}  // namespace engine
