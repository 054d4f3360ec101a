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

// Limits what callers of the HTTP door can do. It knows each connection and the home (the network) that it comes from,
// so that no home can lock out the others or fill the services' memory. Thread-safe.
class Callers {
public:
    static double RealTime();  // seconds
    explicit Callers(std::function<double()> now = RealTime) : now(std::move(now)) {}

    // The caller's home. An IPv6 network counts as one home, because its owner has all addresses that begin like it.
    static std::string HomeOf(const std::string& address);

    // Returns false if the caller's home has too many connections, or opens them too quickly. When all places are
    // taken, the home with the most connections gives one up.
    bool MayEnter(const std::string& address);
    void Enter(int connection, const std::string& address);  // connection: its socket
    void Leave(int connection);
    void Hear(int connection);                        // call it when the whole request has arrived
    bool MayTell(int connection, std::size_t bytes);  // false: the connection's home has too many unread answers
    void NoteRead(int connection);  // call it when the answer has been read; another request may follow
    void SendOffSlow();             // closes connections that send or read too slowly; call it regularly

    bool MaySend(const std::string& address, std::size_t bytes);
    bool MayAsk(const std::string& address);
    bool MayDo(const std::string& address, DoorLimits::Rare deed);
    double SecondsUntilTurn(const std::string& address);
    // Charges the home for the time that the services worked for it.
    void ChargeWork(const std::string& address, double seconds);
    // Charges the home for the time that all others had to wait for its request.
    void ChargeWait(const std::string& address, double seconds);

    DoorLimits limits;
    bool trustsOwnMachine = true;  // developers may send any number of requests from their own machine

private:
    struct Home {
        int connections = 0;
        std::size_t unread = 0;  // bytes of unread answers
        engine::Allowance calls, bytes, work, turns;
        std::array<engine::Allowance, DoorLimits::RareKinds> deeds;
        double usual = 0;  // seconds that a request of this home usually takes
        double seen = 0;
    };
    struct Connection {
        std::string home;
        double since = 0;  // when the connection began to send a request or to read an answer
        std::size_t unread = 0;
        bool isWaiting = false;  // true: it waits for the services' answer, so it may be silent
        bool isClosing = false;
    };
    Home& Find(const std::string& address);
    bool Trusts(const std::string& address) const;
    void SendOff(int socket, Connection& connection);
    void MakeRoom();

    const std::function<double()> now;
    std::mutex lock;
    std::map<std::string, Home> homes;
    std::map<int, Connection> connections;
    int open = 0;        // connections that aren't being closed
    std::string latest;  // the home that sent the latest request
    double met = -1e9;   // when a request last came from a different home than the one before
    double tidied = 0;
};

}  // namespace services
