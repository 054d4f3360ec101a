#pragma once

#include <filesystem>

#include "engine/base/Singles.h"

namespace tests {

// A run without frames: the game's own files or none, and fresh folders for the player's.
class PlainRun {
public:
    enum class Shipped { Content, None };  // None: the test writes into that folder itself

    explicit PlainRun(Shipped shipped = Shipped::Content);
    PlainRun(const PlainRun&) = delete;
    PlainRun& operator=(const PlainRun&) = delete;
    ~PlainRun();

    engine::Singles singles;

private:
    std::filesystem::path folder;
    engine::Singles* before;
};

}  // namespace tests
