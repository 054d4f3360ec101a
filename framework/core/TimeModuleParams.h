#pragma once

#include <cstdint>
#include <string>

namespace engine {
class Archive;
}

namespace framework {

// Settings of the trusted clock. The key that it shares with the time service is the secret "time".
class TimeModuleParams {
public:
    void Describe(engine::Archive& archive);

    std::string url = "local://time/api/gettime";
    std::string saltKey = "rand_key";        // the name of the request's parameter that contains the salt
    std::int64_t maxOfflinePauseTime = 120;  // seconds; after a longer pause, the server is asked again
    std::int64_t maxOfflineTime = 172800;  // seconds for which the game can start without a confirmed time; 0: no limit
    bool workWithoutInternet = true;       // true: the game starts even if the time service doesn't answer
    std::int64_t serverTimeDelay = 10;     // the clock is this many seconds ahead of the server's time
};

}  // namespace framework
