#pragma once

#include <cstdint>
#include <string>

namespace engine {
class Archive;
}

namespace framework {

// How the trusted clock hears the time. The key that it shares with the time service is a secret, "time".
class TimeModuleParams {
public:
    void Describe(engine::Archive& archive);

    std::string url = "local://time/api/gettime";  // of the time service
    std::string saltKey = "rand_key";              // in which parameter it gets the salt
    std::int64_t maxOfflinePauseTime = 120;        // seconds: after a longer pause the server is asked again
    std::int64_t maxOfflineTime = 172800;          // seconds that may be played without a verified time; 0: no limit
    bool workWithoutInternet = true;               // without an answer the game starts all the same
    std::int64_t serverTimeDelay = 10;             // seconds, added to what the server tells
};

}  // namespace framework
