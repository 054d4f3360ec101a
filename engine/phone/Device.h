#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/phone/PhoneService.h"

namespace engine {

class Archive;

struct DeviceData {
    void Describe(Archive& archive);

    std::string id, model, system, systemVersion, graphicsVersion, locale, product, package, version, build;
};

// The phone itself. Its screen's size and density, its memory and staying awake are Screen's.
class Device : public PhoneService<Device> {
public:
    virtual DeviceData Data() const = 0;
    virtual std::optional<std::string> OpeningLink() const = 0;  // the link that opened or resumed the game
    virtual std::string Clipboard() const = 0;                   // throws when it cannot be read
    virtual std::int64_t SinceBootMs() const = 0;                // runs on while the device sleeps
    virtual bool HasNetwork() const = 0;
    virtual bool CanVibrate() const = 0;
    // {0, 25}: one pulse of 25 ms; {} stops. repeatFrom: the place where it begins again, -1: once.
    virtual void Vibrate(std::vector<int> offOnMs, int repeatFrom = -1) = 0;
};

}  // namespace engine
