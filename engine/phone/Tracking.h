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
    // All zeros until it is allowed, or why there is none. Either may be called by a thread of the phone's own.
    virtual void AdvertisingId(Done<std::string> done, Done<std::string> fail) = 0;
    virtual void OpenSettings() = 0;
};

}  // namespace engine
