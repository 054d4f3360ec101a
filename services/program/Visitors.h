#pragma once

#include <array>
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

    // What costs others more than the time that the services work for it.
    enum Rare {
        NewPlayer,
        WordToTheWorld,  // it shifts out those of others
        Save,            // all wait until it is on the disk
        RareKinds
    };
    bool MayDo(const std::string& address, Rare deed);  // false: it has done so too often

    bool trustsOwnMachine = true;  // whoever works on the game asks as often as he likes

private:
    static constexpr int mostConnections = 1'000;  // at once
    static constexpr double mostWork = 5, workASecond = 0.25, mostBytes = 64 << 20, bytesASecond = 64 << 10;
    static constexpr std::array<double, RareKinds> mostDeeds{500, 30, 100}, deedsASecond{0.1, 0.1, 0.2};

    using Clock = std::chrono::steady_clock;
    struct Visitor {
        int connections = 0;
        double work = mostWork, bytes = mostBytes;  // that he has left; work in seconds
        std::array<double, RareKinds> deeds = mostDeeds;
        Clock::time_point seen = Clock::now();
    };
    Visitor& Find(const std::string& address);
    bool Trusts(const std::string& address) const;

    std::mutex lock;
    std::map<std::string, Visitor> visitors;
    Clock::time_point tidied = Clock::now();
};

}  // namespace services
