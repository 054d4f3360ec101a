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
    double Now() const;                    // seconds on a clock that all processes of this machine share
    std::string Row(double behind) const;  // behind: the longest delay of a frame since the last row

    std::ofstream out;
    float pace;
};

}  // namespace tools
