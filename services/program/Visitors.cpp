#include "services/program/Visitors.h"

#include <algorithm>
#include <arpa/inet.h>
#include <iterator>
#include <limits>

namespace services {

Visitors::Clock::duration Visitors::Time(double seconds) {
    return std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(seconds));
}

// A home line with long addresses has 256 networks or one.
std::string Visitors::HomeOf(const std::string& address) {
    constexpr std::size_t own = 56 / 8;
    in6_addr place;
    if (inet_pton(AF_INET6, address.c_str(), &place) != 1)
        return address;
    std::fill(std::begin(place.s6_addr) + own, std::end(place.s6_addr), 0);
    std::array<char, INET6_ADDRSTRLEN> text;
    return inet_ntop(AF_INET6, &place, text.data(), text.size());
}

// Brought up to date. Who was not here for long is like a new one, and need not be remembered.
Visitors::Visitor& Visitors::Find(const std::string& address) {
    const Clock::time_point now = Clock::now();
    if (now - tidied > std::chrono::minutes(1)) {
        tidied = now;
        std::erase_if(visitors, [&](const auto& one) {
            return one.second.connections == 0 && now - one.second.seen > std::chrono::hours(2);
        });
    }
    const auto [found, isNew] = visitors.try_emplace(HomeOf(address));
    Visitor& visitor = found->second;
    const double passed =
        isNew ? std::numeric_limits<double>::infinity() : std::chrono::duration<double>(now - visitor.seen).count();
    visitor.work = std::min(limits.work, visitor.work + passed * limits.workASecond);
    visitor.bytes = std::min(limits.bytes, visitor.bytes + passed * limits.bytesASecond);
    for (std::size_t i = 0; i < visitor.deeds.size(); ++i)
        visitor.deeds[i] = std::min(limits.deeds[i].atOnce, visitor.deeds[i] + passed * limits.deeds[i].aSecond);
    visitor.seen = now;
    return visitor;
}

bool Visitors::Enter(const std::string& address) {
    const std::lock_guard guard(lock);
    Visitor& visitor = Find(address);
    if (visitor.connections >= limits.connectionsOfAHome)
        return false;
    ++visitor.connections;
    ++connections;
    return true;
}

void Visitors::Leave(const std::string& address) {
    const std::lock_guard guard(lock);
    --Find(address).connections;
    --connections;
}

std::string Visitors::Crowder() {
    const std::lock_guard guard(lock);
    const auto count = [](const auto& one) { return one.second.connections; };
    return connections > limits.connections ? std::ranges::max_element(visitors, {}, count)->first : std::string();
}

bool Visitors::Trusts(const std::string& address) const {
    return trustsOwnMachine && (address.starts_with("127.") || address == "::1");
}

bool Visitors::MaySend(const std::string& address, std::size_t bytes) {
    if (Trusts(address))
        return true;
    const std::lock_guard guard(lock);
    Visitor& visitor = Find(address);
    if (visitor.bytes < static_cast<double>(bytes))
        return false;
    visitor.bytes -= static_cast<double>(bytes);
    return true;
}

bool Visitors::MayAsk(const std::string& address) {
    if (Trusts(address))
        return true;
    const std::lock_guard guard(lock);
    Visitor& visitor = Find(address);
    if (visitor.work < 0)
        return false;
    visitor.work -= limits.hearing;
    return true;
}

double Visitors::Turn(const std::string& address) {
    if (Trusts(address))
        return 0;
    const std::lock_guard guard(lock);
    Visitor& visitor = Find(address);
    if (const std::string home = HomeOf(address); home != latest) {
        met = latest.empty() ? met : visitor.seen;
        latest = home;
    }
    if (visitor.seen - met > Time(limits.alone))
        return 0;
    visitor.turn = std::max(visitor.turn, visitor.seen - Time(limits.turns * limits.atOnce));
    const double wait = std::chrono::duration<double>(visitor.turn - visitor.seen).count();
    visitor.turn += Time(limits.turns * visitor.usual);
    return std::max(0.0, wait);
}

// Each has waited for as long as his questions usually take.
void Visitors::Held(const std::string& address, double seconds) {
    constexpr double weight = 0.1;  // of the last one
    if (Trusts(address))
        return;
    const std::lock_guard guard(lock);
    Visitor& visitor = Find(address);
    visitor.turn += Time(limits.turns * (seconds - visitor.usual));
    visitor.usual += weight * (seconds - visitor.usual);
}

bool Visitors::MayDo(const std::string& address, DoorLimits::Rare deed) {
    if (Trusts(address))
        return true;
    const std::lock_guard guard(lock);
    double& left = Find(address).deeds[deed];
    if (left < 1)
        return false;
    left -= 1;
    return true;
}

void Visitors::Worked(const std::string& address, double seconds) {
    if (Trusts(address))
        return;
    const std::lock_guard guard(lock);
    Find(address).work -= seconds;
}

}  // namespace services
