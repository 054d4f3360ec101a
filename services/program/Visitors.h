#pragma once

#include <chrono>
#include <cstddef>
#include <map>
#include <mutex>
#include <string>

namespace services {

// What each address may do, so that none of them shuts out the others, or fills what the services remember. Fifty
// players may share one, each with four connections and a chat that is open. Any thread may ask.
class Visitors {
public:
    // Whoever has one of the long addresses has all that begin like it.
    static std::string HomeOf(const std::string& address);

    bool Enter(const std::string& address);  // with one more connection; false: it has too many
    void Leave(const std::string& address);
    bool MaySend(const std::string& address, std::size_t bytes);  // false: it has sent too much
    bool MayAsk(const std::string& address);                      // false: it has asked too much
    void Worked(const std::string& address, double seconds);      // that its question has cost the services
    bool MayBring(const std::string& address);                    // a new player; false: it has brought too many
    bool MayCall(const std::string& address);                     // to the whole world; false: it is too loud

    bool trustsOwnMachine = true;  // whoever works on the game asks as often as he likes

private:
    static constexpr int mostConnections = 1'000;  // at once
    static constexpr double mostWork = 5, workASecond = 0.25, mostBytes = 64 << 20, bytesASecond = 64 << 10,
                            mostNewcomers = 500, newcomersASecond = 0.1, mostCalls = 30, callsASecond = 0.1;

    using Clock = std::chrono::steady_clock;
    struct Visitor {
        int connections = 0;
        double work = mostWork, bytes = mostBytes, newcomers = mostNewcomers,
               calls = mostCalls;  // that he has left; work in seconds
        Clock::time_point seen = Clock::now();
    };
    Visitor& Find(const std::string& address);
    bool Trusts(const std::string& address) const;
    bool Take(const std::string& address, double Visitor::*one);

    std::mutex lock;
    std::map<std::string, Visitor> visitors;
    Clock::time_point tidied = Clock::now();
};

}  // namespace services
