/*
 * Passes messages between two ends in the same process through a shared queue for each direction,
 * where every message waits for its time of arrival.
 */
#include "engine/rooms/LocalLink.h"

namespace engine {

LocalLink::Pair LocalLink::Make(std::function<double()> now, const double& delay) {
    const auto way = std::make_shared<Way>(std::move(now), delay);
    return {std::unique_ptr<LocalLink>(new LocalLink(way, 0)), std::unique_ptr<LocalLink>(new LocalLink(way, 1))};
}

LocalLink::~LocalLink() { way->open = false; }

void LocalLink::Send(std::string bytes) {
    if (way->open)
        way->packets[1 - end].emplace_back(way->now() + way->delay, std::move(bytes));
}

std::optional<std::string> LocalLink::Take() {
    auto& packets = way->packets[end];
    // Once either end is gone, the remaining messages are due at once, because the clock and the
    // delay may no longer exist.
    if (packets.empty() || (way->open && packets.front().first > way->now()))
        return {};
    std::string bytes = std::move(packets.front().second);
    packets.pop_front();
    return bytes;
}

bool LocalLink::IsClosed() const { return !way->open && way->packets[end].empty(); }

}  // namespace engine
