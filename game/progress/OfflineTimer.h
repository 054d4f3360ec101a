#pragma once

#include <cstdint>
#include <string>

namespace game {

// A countdown that continues while the game is closed. Its end is in the player's save.
class OfflineTimer {
public:
    OfflineTimer(std::string saveKey, std::int64_t seconds);

    void SaveTime();                // starts the countdown unless it is already running
    std::int64_t GetElapsedTime();  // returns the seconds that are left; 0 if it is over or wasn't started

private:
    const std::string saveKey;
    const std::int64_t time;
};

}  // namespace game
