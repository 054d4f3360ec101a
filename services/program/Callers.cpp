/*
 * Decides who may connect, send and ask at the HTTP door, by keeping an account for a home and an
 * entry for a socket. MayEnter admits a connection, Enter books it, and Leave takes it off the
 * books. In between, Hear, MayTell and NoteRead move it from sending through waiting to reading,
 * which tells SendOffSlow and MakeRoom whom they may disconnect. The private helpers touch the
 * shared maps without locking, so their callers must hold the lock. It isn't recursive, so a
 * method that holds it mustn't call one that takes it.
 */
#include "services/program/Callers.h"

#include <algorithm>
#include <arpa/inet.h>
#include <chrono>
#include <iterator>
#include <sys/socket.h>
#include <utility>

namespace services {

double Callers::RealTime() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// An IPv6 home connection has up to 256 networks, which count as one home.
std::string Callers::HomeOf(const std::string& address) {
    // 56 bits are 7 bytes, so bytes 7 to 15 of the address become zero. An IPv4 address fails to
    // parse here and is its own home.
    constexpr std::size_t own = 56 / 8;
    in6_addr place;
    if (inet_pton(AF_INET6, address.c_str(), &place) != 1)
        return address;
    std::fill(std::begin(place.s6_addr) + own, std::end(place.s6_addr), 0);
    std::array<char, INET6_ADDRSTRLEN> text;
    return inet_ntop(AF_INET6, &place, text.data(), text.size());
}

Callers::Home& Callers::Find(const std::string& address) {
    // In seconds. A home that was silent for so long has all its allowances again, so it needn't be remembered.
    constexpr double tidyEvery = 60, forgotten = 2 * 3600;
    // The slowest allowance to refill is the one for new players: 500 at 0.1 a second take 5000
    // seconds, less than the 7200 here. Tidying comes before the lookup, so that it can't remove
    // the home that is returned.
    if (now() - tidied > tidyEvery) {
        tidied = now();
        std::erase_if(homes, [this](const auto& one) {
            return one.second.connections == 0 && tidied - one.second.seen > forgotten;
        });
    }
    Home& home = homes[HomeOf(address)];
    home.seen = now();
    return home;
}

// Needs the address itself, not the home: HomeOf would turn ::1 into ::, which isn't recognised.
bool Callers::Trusts(const std::string& address) const {
    return trustsOwnMachine && (address.starts_with("127.") || address == "::1");
}

bool Callers::MayEnter(const std::string& address) {
    const std::lock_guard guard(lock);
    Home& home = Find(address);
    if (home.connections >= limits.connectionsOfAHome || (!Trusts(address) && !home.calls.Take(1, limits.calls, now())))
        return false;
    MakeRoom();
    return true;
}

void Callers::Enter(int connection, const std::string& address) {
    const std::lock_guard guard(lock);
    ++Find(address).connections;
    ++open;
    connections[connection] = {.home = HomeOf(address), .since = now()};
}

void Callers::Leave(int connection) {
    const std::lock_guard guard(lock);
    const auto found = connections.find(connection);
    if (found == connections.end())
        return;
    Home& home = homes[found->second.home];
    home.unread -= found->second.unread;
    // SendOff has already taken a closing connection out of both counts, so it mustn't be
    // subtracted again.
    if (!found->second.isClosing) {
        --home.connections;
        --open;
    }
    connections.erase(found);
}

// Counts the connection as gone at once, so that MakeRoom's loop advances, but keeps its entry
// until Leave, because the socket's number is still in use.
void Callers::SendOff(int socket, Connection& connection) {
    shutdown(socket, SHUT_RDWR);  // the thread that serves the connection closes it
    connection.isClosing = true;
    --homes[connection.home].connections;
    --open;
}

void Callers::MakeRoom() {
    while (open >= limits.connections) {
        const std::string& fullest =
            std::ranges::max_element(homes, {}, [](const auto& one) { return one.second.connections; })->first;
        const auto isIdle = [&](const Connection& one) {
            return one.home == fullest && !one.isWaiting && !one.isClosing;
        };
        // False sorts before true, so idle connections of the fullest home come first, beginning
        // with the oldest: (false, 50) beats (true, 10). If the first one isn't idle, there is
        // none to give up, and the newcomer gets in above the limit.
        const auto oldest = std::ranges::min_element(
            connections, {}, [&](const auto& one) { return std::pair(!isIdle(one.second), one.second.since); });
        if (oldest == connections.end() || !isIdle(oldest->second))
            return;
        SendOff(oldest->first, oldest->second);
    }
}

void Callers::Hear(int connection) {
    const std::lock_guard guard(lock);
    if (const auto found = connections.find(connection); found != connections.end())
        found->second.isWaiting = true;
}

bool Callers::MayTell(int connection, std::size_t bytes) {
    const std::lock_guard guard(lock);
    const auto found = connections.find(connection);
    if (found == connections.end())
        return true;
    Connection& reader = found->second;
    Home& home = homes[reader.home];
    // A small answer passes even above the limit, so a home that is slow to read still gets short
    // replies.
    if (home.unread + bytes > limits.unread && bytes > limits.small)
        return false;
    home.unread += bytes;
    reader.unread += bytes;
    reader.isWaiting = false;
    reader.since = now();
    return true;
}

void Callers::NoteRead(int connection) {
    const std::lock_guard guard(lock);
    const auto found = connections.find(connection);
    if (found == connections.end())
        return;
    Connection& reader = found->second;
    // The exchange leaves zero behind, so that Leave doesn't subtract the same bytes again.
    homes[reader.home].unread -= std::exchange(reader.unread, 0);
    reader.isWaiting = false;
    reader.since = now();
}

void Callers::SendOffSlow() {
    const std::lock_guard guard(lock);
    for (auto& [socket, connection] : connections)
        if (!connection.isWaiting && !connection.isClosing && now() - connection.since > limits.silence)
            SendOff(socket, connection);
}

bool Callers::MaySend(const std::string& address, std::size_t bytes) {
    const std::lock_guard guard(lock);
    return Trusts(address) || Find(address).bytes.Take(static_cast<double>(bytes), limits.bytes, now());
}

bool Callers::MayAsk(const std::string& address) {
    const std::lock_guard guard(lock);
    return Trusts(address) || Find(address).work.Take(limits.hearing, limits.work, now());
}

bool Callers::MayDo(const std::string& address, DoorLimits::Rare deed) {
    const std::lock_guard guard(lock);
    return Trusts(address) || Find(address).deeds[deed].Take(1, limits.deeds[deed], now());
}

void Callers::ChargeWork(const std::string& address, double seconds) {
    const std::lock_guard guard(lock);
    Find(address).work.Charge(seconds, limits.work, now());
}

double Callers::SecondsUntilTurn(const std::string& address) {
    const std::lock_guard guard(lock);
    if (Trusts(address))
        return 0;
    Home& home = Find(address);
    if (const std::string name = HomeOf(address); name != latest) {
        // The very first request isn't a change of homes, so met stays far in the past and a
        // single home needn't wait.
        met = latest.empty() ? met : now();
        latest = name;
    }
    if (now() - met > limits.alone)
        return 0;
    // The balance is read before this request is charged, so it waits for earlier requests, and
    // the next one waits for it too. With -0.05 seconds left and 0.25 regained a second, the wait
    // is 0.2 seconds.
    const double left = home.turns.Left(limits.turns, now());
    home.turns.Charge(home.usual, limits.turns, now());
    return std::max(0.0, -left / limits.turns.eachSecond);
}

// If the request had to take its turn, its home was charged with the usual time before. This corrects it to the time
// that the request really took.
void Callers::ChargeWait(const std::string& address, double seconds) {
    constexpr double weight = 0.1;
    const std::lock_guard guard(lock);
    Home& home = Find(address);
    // With a usual time of 0.01 and a real one of 0.03 seconds, 0.02 are charged and the usual
    // time becomes 0.012. The charge comes first, because it corrects the old estimate.
    home.turns.Charge(seconds - home.usual, limits.turns, now());
    home.usual += weight * (seconds - home.usual);
}

}  // namespace services
