#pragma once

#include <filesystem>
#include <fstream>
#include <string>

#include "engine/core/Task.h"

namespace tools {

// Records what this device sees of a battle, ten times a second. tools/balance/two_devices.py compares the records of
// both devices.
class DuelTrack {
public:
    DuelTrack(const std::filesystem::path& file, float pace) : out(file), pace(pace) {}

    engine::Task<> Follow();

private:
    // Seconds since the machine was started, multiplied by `pace`; the same for all processes of this machine.
    double Now() const;
    // behind: Now() minus the game's own time. It is larger than usual while the game lags.
    std::string Row(double behind) const;

    std::ofstream out;
    float pace;
};

}  // namespace tools
