#pragma once

#include <chrono>
#include <mutex>
#include <set>
#include <string>

namespace services {

// Tells who runs the services whom they have refused, and why. The same once an hour, and no more than a few: a
// stranger would fill the disk. Any thread may ask.
class Refused {
public:
    void Tell(const std::string& caller, const std::string& why) { Warn(caller + " was refused: " + why); }
    void Warn(const std::string& line);

private:
    std::mutex lock;
    std::set<std::string> told;  // in this hour
    std::chrono::steady_clock::time_point begun;
};

}  // namespace services
