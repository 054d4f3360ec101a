#include "services/program/Visitors.h"

#include <algorithm>
#include <arpa/inet.h>

namespace services {

std::string Visitors::HomeOf(const std::string& address) {
    in6_addr place;
    constexpr std::size_t half = sizeof place / 2;
    return inet_pton(AF_INET6, address.c_str(), &place) == 1 ? std::string(reinterpret_cast<const char*>(&place), half)
                                                             : address;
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
    Visitor& visitor = visitors[HomeOf(address)];
    const double passed = std::chrono::duration<double>(now - visitor.seen).count();
    visitor.work = std::min(mostWork, visitor.work + passed * workASecond);
    visitor.bytes = std::min(mostBytes, visitor.bytes + passed * bytesASecond);
    for (std::size_t i = 0; i < visitor.deeds.size(); ++i)
        visitor.deeds[i] = std::min(mostDeeds[i], visitor.deeds[i] + passed * deedsASecond[i]);
    visitor.seen = now;
    return visitor;
}

bool Visitors::Enter(const std::string& address) {
    const std::lock_guard guard(lock);
    Visitor& visitor = Find(address);
    return visitor.connections < mostConnections && ++visitor.connections > 0;
}

void Visitors::Leave(const std::string& address) {
    const std::lock_guard guard(lock);
    --Find(address).connections;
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
    constexpr double hearing = 0.0001;  // seconds, whatever is asked
    if (Trusts(address))
        return true;
    const std::lock_guard guard(lock);
    Visitor& visitor = Find(address);
    if (visitor.work < 0)
        return false;
    visitor.work -= hearing;
    return true;
}

bool Visitors::MayDo(const std::string& address, Rare deed) {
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
