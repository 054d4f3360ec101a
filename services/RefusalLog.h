#pragma once

#include <chrono>
#include <mutex>
#include <set>
#include <string>

namespace services {

// Reports refused requests to the operator, with their reasons. Each is reported once an hour and their number is
// limited, so that a stranger can't fill the disk. Thread-safe.
class RefusalLog {
public:
    void Tell(const std::string& caller, const std::string& why) { Warn(caller + " was refused: " + why); }
    void Warn(const std::string& line);

private:
    std::mutex lock;
    std::set<std::string> told;  // in this hour
    std::chrono::steady_clock::time_point begun;
};

}  // namespace services
