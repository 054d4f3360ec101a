#pragma once

#include <array>
#include <chrono>
#include <cstddef>
#include <map>
#include <mutex>
#include <string>

#include "services/program/DoorLimits.h"

namespace services {

// What each address may do, so that none of them shuts out the others, or fills what the services remember. Any thread
// may ask.
class Visitors {
public:
    // Whoever has one of the long addresses has all that begin like it.
    static std::string HomeOf(const std::string& address);

    bool Enter(const std::string& address);  // with one more connection; false: it has too many
    void Leave(const std::string& address);
    std::string Crowder();  // all places are taken: the home that makes room for others; empty: there are some
    bool MaySend(const std::string& address, std::size_t bytes);  // false: it has sent too much
    bool MayAsk(const std::string& address);                      // false: it has asked too much
    double Turn(const std::string& address);                      // seconds until its next question is answered
    void Worked(const std::string& address, double seconds);      // that its question has cost the services
    void Held(const std::string& address, double seconds);        // for which its question let all others wait

    bool MayDo(const std::string& address, DoorLimits::Rare deed);  // false: it has done so too often

    DoorLimits limits;
    bool trustsOwnMachine = true;  // whoever works on the game asks as often as he likes

private:
    using Clock = std::chrono::steady_clock;
    static Clock::duration Time(double seconds);
    struct Visitor {
        int connections = 0;
        double work = 0, bytes = 0;  // that he has left; work in seconds
        std::array<double, DoorLimits::RareKinds> deeds{};
        double usual = 0;        // seconds that one of his questions takes
        Clock::time_point turn;  // of his next one
        Clock::time_point seen = Clock::now();
    };
    Visitor& Find(const std::string& address);
    bool Trusts(const std::string& address) const;

    std::mutex lock;
    std::map<std::string, Visitor> visitors;
    int connections = 0;    // of all
    std::string latest;     // the home that has asked last
    Clock::time_point met;  // when another one had asked before it
    Clock::time_point tidied = Clock::now();
};

}  // namespace services
