#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <utility>

#include "engine/rooms/RoomLink.h"

namespace engine {

// Two queues inside one process.
class LocalLink : public RoomLink {
public:
    using Pair = std::pair<std::unique_ptr<LocalLink>, std::unique_ptr<LocalLink>>;
    // now and delay, in seconds, are asked only while both ends exist.
    static Pair Make(std::function<double()> now, const double& delay);

    ~LocalLink() override;
    void Send(std::string bytes) override;
    void SendPlaces(std::string bytes) override { Send(std::move(bytes)); }
    std::optional<std::string> Take() override;
    bool IsReady() const override { return true; }
    bool IsClosed() const override;

private:
    struct Way {
        std::function<double()> now;
        const double& delay;
        std::deque<std::pair<double, std::string>> packets[2];  // to each end, with the time when they arrive
        bool open = true;
    };

    LocalLink(std::shared_ptr<Way> way, int end) : way(std::move(way)), end(end) {}

    std::shared_ptr<Way> way;
    int end;
};

}  // namespace engine
