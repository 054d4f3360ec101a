#pragma once

#include <chrono>
#include <mutex>
#include <set>
#include <string>

namespace services {

// Reports refused requests to the operator, with their reasons. In each hour, the same line is logged only once, and
// the number of lines is limited, so that a stranger can't fill the disk. Thread-safe.
class RefusalLog {
public:
    void Tell(const std::string& caller, const std::string& why) { Warn(caller + " was refused: " + why); }
    void Warn(const std::string& line);

private:
    std::mutex lock;
    std::set<std::string> told;  // the lines that were logged in this hour
    std::chrono::steady_clock::time_point begun;
};

}  // namespace services
