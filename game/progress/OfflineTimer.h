#pragma once

#include <cstdint>
#include <string>

namespace game {

// A countdown that goes on while the game is closed. Its end lies in the player's save.
class OfflineTimer {
public:
    OfflineTimer(std::string saveKey, std::int64_t seconds);

    void SaveTime();                // starts it, unless it is running
    std::int64_t GetElapsedTime();  // seconds that are left; 0: over, or never started

private:
    const std::string saveKey;
    const std::int64_t time;
};

}  // namespace game
