#pragma once

#include <array>
#include <cstddef>
#include <functional>
#include <map>
#include <mutex>
#include <string>

#include "engine/base/Allowance.h"
#include "services/program/DoorLimits.h"

namespace services {

// Who is at the services' HTTP door: each connection, and the home that it comes from. No home shuts out the others, or
// fills what the services remember. Any thread may ask.
class Callers {
public:
    explicit Callers(std::function<double()> now = RealTime) : now(std::move(now)) {}  // seconds

    // Whoever has one of the long addresses has all that begin like it.
    static std::string HomeOf(const std::string& address);

    // Connections, by their sockets.
    bool MayEnter(const std::string& address);  // when all places are taken, the fullest home gives one up
    void Enter(int connection, const std::string& address);
    void Leave(int connection);
    void Hear(int connection);                        // its question has come to its end
    bool MayTell(int connection, std::size_t bytes);  // false: its home has too many answers that it doesn't read
    void HasRead(int connection);                     // its answer; another question may follow
    void SendOffSlow();                               // now and then

    // Homes, by any of their addresses.
    bool MaySend(const std::string& address, std::size_t bytes);
    bool MayAsk(const std::string& address);
    bool MayDo(const std::string& address, DoorLimits::Rare deed);
    double Turn(const std::string& address);                  // seconds until its next question is answered
    void Worked(const std::string& address, double seconds);  // that its question has cost the services
    void Held(const std::string& address, double seconds);    // for which its question let all others wait

    DoorLimits limits;
    bool trustsOwnMachine = true;  // whoever works on the game asks as often as he likes

private:
    static double RealTime();
    struct Home {
        int connections = 0;
        std::size_t unread = 0;  // bytes of answers
        engine::Allowance calls, bytes, work, turns;
        std::array<engine::Allowance, DoorLimits::RareKinds> deeds;
        double usual = 0;  // seconds that one of its questions takes
        double seen = 0;
    };
    struct Connection {
        std::string home;
        double since = 0;  // when it began to ask or to read
        std::size_t unread = 0;
        bool isWaiting = false;  // for the services: it may take its time
        bool isSentOff = false;  // it is about to close
    };
    Home& Find(const std::string& address);
    bool Trusts(const std::string& address) const;
    void SendOff(int socket, Connection& connection);
    void MakeRoom();

    const std::function<double()> now;
    std::mutex lock;
    std::map<std::string, Home> homes;
    std::map<int, Connection> connections;
    int open = 0;        // connections that are not sent off
    std::string latest;  // the home that has asked last
    double met = -1e9;   // when another one had asked before it
    double tidied = 0;
};

}  // namespace services
