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

// The screen's size and density, the memory and keeping the screen on belong to Screen.
class Device : public PhoneService<Device> {
public:
    virtual DeviceData Data() const = 0;
    // The link that started the game or brought it to the foreground.
    virtual std::optional<std::string> OpeningLink() const = 0;
    virtual std::string Clipboard() const = 0;     // throws if the clipboard can't be read
    virtual std::int64_t SinceBootMs() const = 0;  // also counts the time while the device sleeps
    virtual bool HasNetwork() const = 0;
    virtual bool CanVibrate() const = 0;
    // {0, 25} is one pulse of 25 ms, and {} stops. `repeatFrom` is the index from which the pattern repeats; with -1 it
    // runs once.
    virtual void Vibrate(std::vector<int> offOnMs, int repeatFrom = -1) = 0;
};

}  // namespace engine
