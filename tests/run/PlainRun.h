#pragma once

#include <filesystem>

#include "engine/base/Singles.h"

namespace tests {

// A run without frames: the shipped files, and fresh folders for the player's.
class PlainRun {
public:
    explicit PlainRun(std::filesystem::path shipped = "content");
    PlainRun(const PlainRun&) = delete;
    PlainRun& operator=(const PlainRun&) = delete;
    ~PlainRun();

    engine::Singles singles;

private:
    std::filesystem::path folder;
    engine::Singles* before;
};

}  // namespace tests
