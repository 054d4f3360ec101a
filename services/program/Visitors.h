#pragma once

#include <chrono>
#include <cstddef>
#include <map>
#include <mutex>
#include <string>

namespace services {

// What each address may do, so that none of them shuts out the others, or fills what the services remember. Any thread
// may ask.
class Visitors {
public:
    bool Enter(const std::string& address);  // with one more connection; false: it has too many
    void Leave(const std::string& address);
    bool MayAsk(const std::string& address, std::size_t bytes);  // false: not so often, or not so much

    bool trustsOwnMachine = true;  // whoever works on the game asks as often as he likes

private:
    static constexpr int mostConnections = 32;  // at once
    static constexpr double mostRequests = 600, requestsASecond = 2, mostBytes = 64 << 20, bytesASecond = 10 << 10;

    using Clock = std::chrono::steady_clock;
    struct Visitor {
        int connections = 0;
        double requests = mostRequests, bytes = mostBytes;  // that he has left
        Clock::time_point seen = Clock::now();
    };
    Visitor& Find(const std::string& address);

    std::mutex lock;
    std::map<std::string, Visitor> visitors;
};

}  // namespace services
