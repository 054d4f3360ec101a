#pragma once

#include <string>

#include "engine/core/Answer.h"
#include "engine/phone/PhoneService.h"

namespace engine {

enum class TrackingStatus { Undefined, Restricted, Denied, Authorized };

// Tells whether the player allows advertisers to recognise him.
class Tracking : public PhoneService<Tracking> {
public:
    virtual TrackingStatus Status() const = 0;
    virtual void Ask(Done<TrackingStatus> done) = 0;
    // `done` gets the advertising id, which is all zeros unless the player allows it; `fail` gets the reason why there
    // is none. The phone may call either function on another thread.
    virtual void AdvertisingId(Done<std::string> done, Done<std::string> fail) = 0;
    virtual void OpenSettings() = 0;
};

}  // namespace engine
