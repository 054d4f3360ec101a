#pragma once

#include <filesystem>
#include <fstream>
#include <string>

#include "engine/core/Task.h"

namespace tools {

// Writes down what this device sees of a battle, ten times a second. tools/balance/two_devices.py compares it with what
// the other device has seen.
class DuelTrack {
public:
    DuelTrack(const std::filesystem::path& file, float pace) : out(file), pace(pace) {}

    engine::Task<> Follow();  // the battle that is on, to its end

private:
    double Now() const;                    // seconds of the battle, on every process's clock
    std::string Row(double behind) const;  // at most, since the last row: by so much frames came after their time

    std::ofstream out;
    float pace;
};

}  // namespace tools
