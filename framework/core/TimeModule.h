#pragma once

#include <cstdint>

namespace framework {

// The clock that the player cannot move. It goes on while the game is paused or in the background.
class TimeModule {
public:
    static std::int64_t TotalTime();  // whole seconds that it has counted

    TimeModule();

private:
    const double start;  // seconds since the device was started
};

}  // namespace framework
